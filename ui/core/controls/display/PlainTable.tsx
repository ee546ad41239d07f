import type { ReactNode } from 'react';
import './PlainTable.css';

interface Props {
  headers: readonly string[];
  /** The rows. */
  children: ReactNode;
}

/** A short table to read; it scrolls sideways where its columns don't fit. */
export function PlainTable({ headers, children }: Props) {
  return (
    <div className="plain-table">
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
        <tbody>{children}</tbody>
      </table>
    </div>
  );
}
