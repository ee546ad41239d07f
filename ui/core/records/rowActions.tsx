import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import { createContext, useContext, type ReactNode } from 'react';
import './rowActions.css';

/** Read where a row is drawn, so that its buttons always do what the page's newest drawing says. */
export const RowActionsContext = createContext<((record: unknown) => ReactNode) | undefined>(undefined);

function ActionsCell({ data }: ICellRendererParams) {
  const actions = useContext(RowActionsContext);
  return data && <span className="row-actions">{actions?.(data)}</span>;
}

/** Stays in sight at the right edge when the window is narrower than the columns. */
export const actionsColumn = <T,>(headerName: string, width: number): ColDef<T> => ({
  colId: 'actions',
  headerName,
  width,
  minWidth: width,
  pinned: 'right',
  sortable: false,
  filter: false,
  resizable: false,
  cellRenderer: ActionsCell,
});
