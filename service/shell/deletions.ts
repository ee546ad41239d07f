import type { Deletions } from '../deletions/Deletion';

/** What stands on each kind of record and what then becomes of its deletion. */
export const shellDeletions = {
  // Nothing names these.
  attendance: {},
  notifications: {},
  pushes: {},
  views: {},
} satisfies Deletions;

declare module '../deletions/Deletion' {
  interface Deletables extends Record<keyof typeof shellDeletions, Deletion> {}
}
