import type { ReactNode } from 'react';
import type { TextKey } from '@/catalogue/textKey';
import { sortRows, type SortState, type SortValue } from '../table/sheetSort';
import type { ColumnFilter } from './columnFilter';

/** What stands in a cell. */
export interface Cell {
  children: ReactNode;
  className?: string;
  title?: string;
  /** The name by which a tour finds it. */
  tour?: string;
}

/** A cell with nothing but a text, which may be too long for it: any other would lie over the next one. */
export const textCell = (text: string) => ({ className: 'sheet-text', title: text, children: text });

/**
 * All that a sheet knows of a column. `Lists` give its names and options, `Shown` is what its rows are drawn with. Nothing
 * is optional, so that whoever adds a column decides about each.
 */
export interface SheetColumn<Row, Lists, Shown> {
  /** Heading and cells have the class "col-" and this. */
  key: string;
  label: TextKey;
  sortBy: false | ((row: Row, lists: Lists) => SortValue);
  filter: false | ColumnFilter<Row, Lists>;
  cell: (row: Row, shown: Shown) => Cell;
}

/** The rows in the order of the column by which they are sorted. */
export function inOrder<Row, Lists>(
  rows: readonly Row[],
  columns: readonly Pick<SheetColumn<Row, Lists, never>, 'key' | 'sortBy'>[],
  sort: SortState,
  lists: Lists,
): readonly Row[] {
  const sortBy = columns.find(({ key }) => key === sort.column)?.sortBy;
  return sortBy ? sortRows(rows, sort, (row) => sortBy(row, lists)) : rows;
}
