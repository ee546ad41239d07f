import type { DailySummary, DailySummaryBucket } from '@/core/types/dailySummary';

export type SummaryScope = 'my' | 'team' | 'all';

/** What the screen shows and the exports carry: lists with the period for which they were read. */
export interface ShownSummary {
  bucket: DailySummaryBucket;
  /** "YYYY-MM-DD", as the server was asked. */
  fromDate: string;
  toDate: string;
  scope: SummaryScope;
}

const scopeWords: Record<SummaryScope, string> = {
  my: 'My Tasks',
  team: 'Team Tasks',
  all: 'All Tasks',
};
/** The exports are in English in every language. */
export const scopeText = (scope: SummaryScope): string => scopeWords[scope];

export const bucketOf = (summary: DailySummary, scope: SummaryScope): DailySummaryBucket | null =>
  ({ my: summary.myTask, team: summary.teamTask, all: summary.allTask })[scope] ?? null;

export const widestScope = (summary: DailySummary): SummaryScope =>
  summary.allTask ? 'all' : summary.teamTask ? 'team' : 'my';

export const present = (texts: readonly (string | null | undefined)[] | null | undefined): string[] =>
  (texts ?? []).filter((text): text is string => Boolean(text));
