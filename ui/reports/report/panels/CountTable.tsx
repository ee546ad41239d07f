import { pillColour } from '@/core/controls/display/Pill';
import './CountTable.css';

interface Props {
  /** Over the names. */
  nameHeader: string;
  columns: readonly { key: string | number; label: string; colour?: string | null }[];
  /** The counts in the order of the columns. */
  rows: readonly { name: string; counts: readonly (string | number)[] }[];
  /** Given once it is known that there are no rows. */
  emptyText?: string;
}

/** For each person, how many tasks are of each kind. */
export const CountTable = ({ nameHeader, columns, rows, emptyText }: Props) =>
  emptyText && !rows.length ? (
    <p className="card empty-state">{emptyText}</p>
  ) : (
    <div className="count-table">
      <table>
        <thead>
          <tr>
            <th scope="col">{nameHeader}</th>
            {columns.map(({ key, label, colour }) => (
              <th key={key} scope="col" style={pillColour(colour)}>
                {label}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map(({ name, counts }, place) => (
            <tr key={place}>
              <td>{name}</td>
              {counts.map((count, at) => (
                <td key={at}>{count}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
