import type { SortDirection } from '@/core/types/sortDirection';
import type { TaskListEntry } from '@/core/types/taskListEntry';

export interface SortState<K extends string = string> {
  column: K;
  direction: SortDirection;
}

export type SortValue = string | number | null | undefined;

/** Ascending, descending, then back to the sheet's own order. */
export function nextSortState<K extends string>(
  sort: SortState<K> | undefined,
  column: K,
): SortState<K> | undefined {
  if (sort?.column !== column) return { column, direction: 'asc' };
  return sort.direction === 'asc' ? { column, direction: 'desc' } : undefined;
}

const collator = new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' });

/** "2" comes before "10"; letter case and accents don't count. */
export const compareTexts = (a: string, b: string): number => collator.compare(a, b);

const isBlank = (value: SortValue): value is null | undefined | '' => value == null || value === '';

function compareValues(a: SortValue, b: SortValue, direction: SortDirection): number {
  // Rows without a value come last in both directions.
  if (isBlank(a) || isBlank(b)) return Number(isBlank(a)) - Number(isBlank(b));
  const order = typeof a === 'number' && typeof b === 'number' ? a - b : compareTexts(String(a), String(b));
  return direction === 'desc' ? -order : order;
}

/** The comparator of a sorted sheet; `sortRows` is quicker for long lists. */
export const bySortState =
  <T, K extends string>({ column, direction }: SortState<K>, valueOf: (row: T, column: K) => SortValue) =>
  (a: T, b: T): number =>
    compareValues(valueOf(a, column), valueOf(b, column), direction);

/** A sorted copy, for which each row's value is worked out only once. */
export function sortRows<T, K extends string>(
  rows: readonly T[],
  { column, direction }: SortState<K>,
  valueOf: (row: T, column: K) => SortValue,
): T[] {
  return rows
    .map((row) => ({ row, value: valueOf(row, column) }))
    .sort((a, b) => compareValues(a.value, b.value, direction))
    .map(({ row }) => row);
}

export const byNewestFirst = (a: TaskListEntry, b: TaskListEntry): number => (b.id || 0) - (a.id || 0);
