/*
 * Prepares the log of touched leads for its table: each entry is matched by one search text built
 * from company, phone number, sales person and note, then sorted by what the chosen column stands
 * for. The translation function is passed in because actions are sorted by their translated text.
 */
import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import { toLocalDate } from '@/core/format/dates';
import { sortRows, type SortState, type SortValue } from '@/core/sheet/table/sheetSort';
import { foldText } from '@/core/text/matchesText';
import { perRow } from '@/core/text/perRow';
import { askedText, textWithNumbers } from '@/core/text/phoneDigits';
import type { TouchedLead } from '@/core/rules/leadCall';
import { translateAction } from '../translateAction';

export type TouchedColumn = Exclude<keyof TouchedLead, 'activityId' | 'leadId'>;

export const touchedColumns: { key: TouchedColumn; labelKey: TextKey; isPlain?: boolean }[] = [
  { key: 'activityDate', labelKey: 'leadCalls.touched.time' },
  { key: 'userName', labelKey: 'leadCalls.team.salesPerson' },
  { key: 'companyName', labelKey: 'leadCalls.columns.companyName' },
  { key: 'mobile', labelKey: 'leadCalls.columns.phoneNumber' },
  { key: 'action', labelKey: 'leadCalls.touched.action' },
  { key: 'note', labelKey: 'leadCalls.columns.notes', isPlain: true },
  { key: 'callStatus', labelKey: 'leadCalls.columns.status' },
  { key: 'ownerUserName', labelKey: 'leadCalls.columns.owner' },
];

const searchTextOf = perRow(({ companyName, mobile, userName, note }: TouchedLead) =>
  textWithNumbers([companyName, mobile, userName, note]),
);

export function shownTouched(
  entries: readonly TouchedLead[],
  search: string,
  sort: SortState<TouchedColumn> | undefined,
  t: TFunction,
): TouchedLead[] {
  // The search is trimmed, prepared and folded once, before the loop. If nothing is left of it,
  // `includes('')` holds for every entry and none drops out.
  const asked = foldText(askedText(search.trim()));
  const found = entries.filter((entry) => searchTextOf(entry).includes(asked));
  const valueOf = (entry: TouchedLead, column: TouchedColumn): SortValue => {
    // Sorted by milliseconds rather than as text; a date that gives no day counts as undefined.
    if (column === 'activityDate') return toLocalDate(entry.activityDate)?.getTime();
    return column === 'action' ? translateAction(entry.action, t) : entry[column];
  };
  // Without a sort the entries stay in the order in which they came.
  return sort ? sortRows(found, sort, valueOf) : found;
}
