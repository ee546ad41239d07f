import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import { createContext, useContext, useEffect, useRef, type ReactNode } from 'react';
import './rowActions.css';

/** Read where a row is drawn, so that its buttons always do what the page's newest drawing says. */
export const RowActionsContext = createContext<((record: unknown) => ReactNode) | undefined>(undefined);

/** What stands first in the row as a text. */
const nameOf = ({ api, data }: ICellRendererParams<Record<string, unknown>>) =>
  api
    .getAllDisplayedColumns()
    .map((column) => data?.[column.getColDef().field ?? ''])
    .find((value) => typeof value === 'string' && value !== '') as string | undefined;

function ActionsCell(cell: ICellRendererParams) {
  const actions = useContext(RowActionsContext);
  const box = useRef<HTMLSpanElement>(null);
  const name = cell.data && nameOf(cell);
  const ending = useRef('');
  // Read out one by one, the buttons of all rows would be named alike. Set here because they may be of any kind.
  useEffect(() => {
    const former = ending.current;
    ending.current = name ? `: ${name}` : '';
    box.current?.querySelectorAll('button, a').forEach((button) => {
      const label = (button.getAttribute('aria-label') || button.textContent).replace(former, '');
      if (name && label && !label.includes(name)) button.setAttribute('aria-label', label + ending.current);
    });
  });
  return (
    cell.data && (
      <span ref={box} className="row-actions">
        {actions?.(cell.data)}
      </span>
    )
  );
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
