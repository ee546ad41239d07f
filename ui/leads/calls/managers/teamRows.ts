/*
 * Turns a team's call summaries into table rows: the search narrows them by name, then either the
 * chosen column or a default order arranges them. The column list supplies the keys that a sort
 * state may name, so the user's id can't become a column.
 */
import type { TextKey } from '@/catalogue/textKey';
import { compareTexts, sortRows, type SortState } from '@/core/sheet/table/sheetSort';
import { matchesText } from '@/core/text/matchesText';
import type { TeamCallSummary } from '@/core/rules/leadCall';

export type TeamColumn = Exclude<keyof TeamCallSummary, 'userId'>;

export const teamColumns: { key: TeamColumn; labelKey: TextKey }[] = [
  { key: 'userName', labelKey: 'leadCalls.team.salesPerson' },
  { key: 'assigned', labelKey: 'leadCalls.team.assigned' },
  { key: 'allocated', labelKey: 'leadCalls.source.allocated' },
  { key: 'actionDue', labelKey: 'leadCalls.source.actionDue' },
  { key: 'temporary', labelKey: 'leadCalls.source.temporary' },
  { key: 'touched', labelKey: 'leadCalls.team.touched' },
  { key: 'notPicked', labelKey: 'leadCalls.columns.notPicked' },
  { key: 'interested', labelKey: 'leadCalls.status.interested' },
  { key: 'notInterested', labelKey: 'leadCalls.status.notInterested' },
];

/** The people whom the search leaves, by the sorted column or with the longest list first. */
export function shownTeam(
  lines: readonly TeamCallSummary[],
  search: string,
  sort: SortState<TeamColumn> | undefined,
): TeamCallSummary[] {
  const found = lines.filter(({ userName }) => matchesText(userName, search.trim()));
  // The default sort works in place, but on the array that `filter` has just made, so the caller's
  // lines keep their order. With 5, 9 and 5 assigned, the 9 leads and the two 5s follow by name.
  return sort
    ? sortRows(found, sort, (line, column) => line[column])
    : found.sort((a, b) => b.assigned - a.assigned || compareTexts(a.userName, b.userName));
}

/**
 * No lines give 0.
 */
export const totalOf = (lines: readonly TeamCallSummary[], column: 'assigned' | 'touched'): number =>
  lines.reduce((total, line) => total + line[column], 0);
