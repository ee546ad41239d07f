import type { ICellRendererParams, ValueGetterParams } from 'ag-grid-community';
import { useCallback, useSyncExternalStore } from 'react';

/** The row's place in what the grid shows, over all pages and from 1; for the file it writes. */
export const rowNumber = ({ node }: ValueGetterParams) => (node?.rowIndex ?? 0) + 1;

/** The same in the grid: it follows when the rows are sorted or filtered. */
export function RowNumberCell({ node }: ICellRendererParams) {
  const subscribe = useCallback(
    (onChange: () => void) => {
      node.addEventListener('rowIndexChanged', onChange);
      return () => node.removeEventListener('rowIndexChanged', onChange);
    },
    [node],
  );
  return useSyncExternalStore(subscribe, () => node.rowIndex ?? 0) + 1;
}
