import { useRef, type ReactElement } from 'react';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { DataGridProps } from './dataGridProps';
import { loadGrid } from './fetchGridWhenIdle';
import { useFittedHeight } from './useFittedHeight';
import './DataGrid.css';

const LoadedGrid = lateComponent(
  async () => (await loadGrid()).LoadedGrid,
  () => (
    <div className="card data-grid-loading">
      <LoadingSpinner variant="inline" />
    </div>
  ),
);

/** The table of the list screens: sorted, filtered and paged in the window. Its code is fetched with the first one. */
export function DataGrid<T>({ height = 440, emptyText, ...props }: DataGridProps<T>): ReactElement {
  const box = useRef<HTMLDivElement>(null);
  const typedAt = useRef(-Infinity);
  const isGrowing = height === 'auto';
  const fitted = useFittedHeight(box, isGrowing ? 0 : height);
  if (emptyText && props.rowData?.length === 0) return <div className="card empty-state">{emptyText}</div>;
  return (
    <div
      ref={box}
      className="data-grid"
      style={{ height: isGrowing ? undefined : fitted.height }}
      onInput={() => {
        typedAt.current = performance.now();
      }}
    >
      <LoadedGrid
        {...(props as DataGridProps<unknown>)}
        isGrowing={isGrowing}
        onReady={fitted.fit}
        typedAt={typedAt}
      />
    </div>
  );
}
