/*
 * Draws a scrolling table that holds only the rows in sight. The scroll handler feeds the hook,
 * which answers with the rows to draw and the heights left out above and below; spacer rows of
 * those heights keep the scrollbar true to the whole list.
 */
import type { ReactNode } from 'react';
import { useItemsInSight } from '../hooks/useItemsInSight';
import './CardTable.css';

interface Props<T> {
  headers: readonly string[];
  items: readonly T[];
  rowHeight: number;
  /**
   * Must give a whole table row with its own key, as the result goes straight into the table body.
   */
  draw: (item: T) => ReactNode;
}

/** A group of a board as one table; of a long one only the rows in sight are drawn. */
export function CardTable<T>({ headers, items, rowHeight, draw }: Props<T>) {
  const { visible, above, below, onScroll } = useItemsInSight(items, rowHeight);
  return (
    <div className="board-list-view" tabIndex={-1} onScroll={onScroll}>
      <table>
        <thead>
          <tr>
            {headers.map((header) => (
              <th key={header} scope="col">
                {header}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {above > 0 && <tr className="board-list-space" style={{ height: above }} aria-hidden />}
          {visible.map(draw)}
          {below > 0 && <tr className="board-list-space" style={{ height: below }} aria-hidden />}
        </tbody>
      </table>
    </div>
  );
}
