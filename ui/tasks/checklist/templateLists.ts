import type { Lookup } from '@/core/lookups/lookups';
import type { ChecklistTemplate } from '@/core/types/checklist';
import { getAllChecklistTemplates, getAllPublicChecklistTemplates } from './checklistService';

/** The firm's own templates, and those that every firm may take. */
export const templateLists = {
  own: { key: 'checklistTemplates', read: () => getAllChecklistTemplates() },
  public: { key: 'publicTemplates', read: () => getAllPublicChecklistTemplates() },
} satisfies Record<string, Lookup<ChecklistTemplate>>;
