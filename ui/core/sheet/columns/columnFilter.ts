import type { TFunction } from 'i18next';
import type { TextKey } from '@/catalogue/textKey';
import { foldText } from '@/core/text/matchesText';
import type { CheckListOption } from '../filters/FilterCheckList';

/** A column is filtered by a text, which its rows have to hold, … */
interface TextFilter<Row> {
  /** Folded as `fold` does it with what is typed. */
  textOf: (row: Row) => string;
  fold?: (typed: string) => string;
  placeholder: TextKey;
}

/** … or by ticked options, of which its rows have to have one. */
interface OptionFilter<Row, Lists> {
  valuesOf: (row: Row) => readonly (string | number | null | undefined)[];
  options: (lists: Lists, t: TFunction) => readonly CheckListOption[];
  /** Given: the options stand in a select, which says this while nothing is chosen. */
  placeholder?: TextKey;
  /** So few options need no search. */
  isShort?: boolean;
}

export type ColumnFilter<Row, Lists> = TextFilter<Row> | OptionFilter<Row, Lists>;

/** The ticked options, or the typed text alone. */
export type Chosen = readonly (string | number)[];

/** What is chosen in the columns, by their keys. */
export type ColumnFilters = Readonly<Record<string, Chosen>>;

/** Blanks and no options let every row pass. */
export const isSet = (chosen: Chosen = []): boolean => chosen.some((value) => String(value).trim() !== '');

export const hasAnyFilter = (filters: ColumnFilters): boolean => Object.values(filters).some(isSet);

function testOf<Row, Lists>(filter: ColumnFilter<Row, Lists>, chosen: Chosen): (row: Row) => boolean {
  if ('textOf' in filter) {
    const { textOf, fold = foldText } = filter;
    const asked = fold(String(chosen[0]).trim());
    return (row) => textOf(row).includes(asked);
  }
  const ticked = new Set<unknown>(chosen);
  return (row) => filter.valuesOf(row).some((value) => ticked.has(value));
}

/** The test for one setting of the filters, prepared once for all rows. */
export function filterTest<Row, Lists>(
  columns: readonly { key: string; filter: false | ColumnFilter<Row, Lists> }[],
  filters: ColumnFilters,
): (row: Row) => boolean {
  const tests = columns.flatMap(({ key, filter }) => {
    const chosen = filters[key];
    return filter && chosen && isSet(chosen) ? [testOf(filter, chosen)] : [];
  });
  return (row) => tests.every((test) => test(row));
}
