import type { ColDef } from 'ag-grid-community';
import { localDateFormat } from '../format/dates';

/** For a column of days: they are found as they are read and as they are stored. */
export const shownAsDay = (none = ''): Pick<ColDef, 'valueFormatter' | 'filterValueGetter'> => ({
  valueFormatter: ({ value }) => localDateFormat(value) || none,
  filterValueGetter: ({ getValue, colDef }) => {
    const stored = colDef.field && getValue(colDef.field);
    return stored && `${localDateFormat(stored)} ${stored}`;
  },
});
