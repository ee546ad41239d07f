export { TagChip as TaskTagChip } from '@/core/tags/TagChip';
