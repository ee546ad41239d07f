import { refreshLookup } from '@/core/lookups/useLookup';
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

/** Other screens offer the tags too. */
const changing =
  <I extends unknown[], R>(call: (...inputs: I) => Promise<R>) =>
  async (...inputs: I): Promise<R> => {
    const reply = await call(...inputs);
    void refreshLookup(leadTags);
    return reply;
  };

const calls: TagCalls = {
  getAll: getAllTags,
  create: changing(createTag),
  update: changing(updateTag),
  destroy: changing(deleteTag),
  assign: assignTagToLead,
  unassign: removeTagFromLead,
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
