/*
 * Draws the frame and headings of a table around rows that come in as children.
 */
import type { ReactNode } from 'react';
import './activityParts.css';

interface Props {
  /**
   * The label is also the React key, so no two columns may share one. Rows must bring their cells
   * in this order.
   */
  columns: readonly { label: string; isFigure?: boolean }[];
  children: ReactNode;
}

/** The headings of figures stand over them at the right. */
export const ActivityTable = ({ columns, children }: Props) => (
  <div className="card activity-table">
    <table>
      <thead>
        <tr>
          {columns.map(({ label, isFigure }) => (
            <th key={label} scope="col" className={isFigure ? 'is-figure' : undefined}>
              {label}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>{children}</tbody>
    </table>
  </div>
);
