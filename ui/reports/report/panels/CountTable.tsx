import { pillColour } from '@/core/controls/display/Pill';
import type { ReportColumn } from './ReportColumn';
import './CountTable.css';

export interface CountColumn<Row> extends ReportColumn<Row> {
  colour?: string | null;
}

interface Props<Row> {
  /** The names first. */
  columns: readonly CountColumn<Row>[];
  rows: readonly Row[];
  /** Given once it is known that there are no rows. */
  emptyText?: string;
}

/** For each person, how many tasks are of each kind. */
export const CountTable = <Row,>({ columns, rows, emptyText }: Props<Row>) =>
  emptyText && !rows.length ? (
    <p className="card empty-state">{emptyText}</p>
  ) : (
    <div className="count-table">
      <table>
        <thead>
          <tr>
            {columns.map(({ heading, colour }, place) => (
              <th key={place} scope="col" style={pillColour(colour)}>
                {heading}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row, place) => (
            <tr key={place}>
              {columns.map(({ cell }, at) => (
                <td key={at}>{cell(row)}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
