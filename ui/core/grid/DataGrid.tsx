import { lazy, Suspense, type ReactElement } from 'react';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { DataGridProps } from './dataGridProps';
import './DataGrid.css';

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
