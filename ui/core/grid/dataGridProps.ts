import type { AgGridReactProps } from 'ag-grid-react';
import type { ReactNode, Ref } from 'react';

export interface DataGridHandle {
  /** Saves the rows that pass the filters, on all pages and in their order, with the stored values. */
  exportCsv: (fileName?: string) => void;
}

/** All options of the grid itself may be given too; `rowData` undefined shows it as loading. */
export interface DataGridProps<T> extends Omit<AgGridReactProps<T>, 'theme' | 'modules'> {
  /** A row of filter fields under the headings; without it the filters are in the headings' menus. */
  floatingFilter?: boolean;
  /** What stands in the grid's place while there is no row at all: what the list is for, and what to do next. */
  emptyText?: ReactNode;
  /** Given while something outside the table narrows the list: takes that off. */
  onShowAll?: () => void;
  /** Pixels, more where the window has room for more rows; or "auto" to grow with the rows. */
  height?: number | 'auto';
  ref?: Ref<DataGridHandle>;
}
