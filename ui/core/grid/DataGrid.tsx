import type { AgGridReactProps } from 'ag-grid-react';
import { lazy, Suspense, type ReactElement, type Ref } from 'react';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import './DataGrid.css';

export interface DataGridHandle {
  /** Saves the rows that pass the filters, on all pages and in their order, with the stored values. */
  exportCsv: (fileName?: string) => void;
  /** Takes off what was chosen in the headings. */
  clearFilters: () => void;
}

/** All options of the grid itself may be given too; `rowData` undefined shows it as loading. */
export interface DataGridProps<T> extends Omit<AgGridReactProps<T>, 'theme' | 'modules'> {
  /** A row of filter fields under the headings; without it the filters are in the headings' menus. */
  floatingFilter?: boolean;
  /** Pixels, or "auto" to grow with the rows. */
  height?: number | 'auto';
  ref?: Ref<DataGridHandle>;
}

const LoadedGrid = lazy(async () => ({ default: (await import('./LoadedGrid')).LoadedGrid }));

/** The table of the list screens: sorted, filtered and paged in the window. Its code is fetched with the first one. */
export function DataGrid<T>({ height = 500, ...props }: DataGridProps<T>): ReactElement {
  return (
    <div className="data-grid" style={{ height: height === 'auto' ? undefined : height }}>
      <Suspense
        fallback={
          <div className="card data-grid-loading">
            <LoadingSpinner variant="inline" />
          </div>
        }
      >
        <LoadedGrid {...(props as DataGridProps<unknown>)} isGrowing={height === 'auto'} />
      </Suspense>
    </div>
  );
}
