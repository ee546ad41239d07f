import type { TagCalls } from '@/core/tags/tagCalls';
import { TagPicker } from '@/core/tags/TagPicker';
import type { LeadTag } from '@/core/types/lead';
import {
  assignTagToLead,
  createTag,
  deleteTag,
  getAllTags,
  leadTags,
  removeTagFromLead,
  updateTag,
} from '../leadService';

const calls: TagCalls = {
  getAll: getAllTags,
  create: createTag,
  update: updateTag,
  destroy: deleteTag,
  assign: assignTagToLead,
  unassign: removeTagFromLead,
  offered: leadTags,
  owners: 'leads',
  tellsMore: true,
};

interface Props {
  leadId: number;
  initialTags?: readonly LeadTag[];
  /** Called with the new list after each change of the lead's tags. */
  onChange?: (tags: LeadTag[]) => void;
}

export const LeadTagPicker = ({ leadId, ...props }: Props) => (
  <TagPicker calls={calls} ownerId={leadId} {...props} />
);
