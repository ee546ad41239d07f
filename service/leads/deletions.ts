import type { Deletions } from '../deletions/Deletion';

/** What stands on each kind of record and what then becomes of its deletion. */
export const leadsDeletions = {
  leads: { takes: ['leadActivities.leadId', 'callStates.id', 'callEntries.leadId'] },
  leadTags: { leaves: { 'leads.tagIds': null } },

  // Nothing names these.
  callEntries: {},
  callStates: {},
  leadActivities: {},
} satisfies Deletions;

declare module '../deletions/Deletion' {
  interface Deletables extends Record<keyof typeof leadsDeletions, Deletion> {}
}
