import { useRef, type ReactNode } from 'react';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import './ReportTable.css';

interface Props<T> {
  /** Sets the columns' widths. */
  className: string;
  headers: readonly string[];
  /** Which columns hold figures; they stand at the right, so that they can be compared. */
  isFigure: (place: number) => boolean;
  /** A new array scrolls the table to the top. */
  rows: readonly T[];
  keyOf: (row: T) => string | number;
  /** Gives a memoised row with the class "sheet-row". */
  renderRow: (row: T, place: number) => ReactNode;
  /** Stands in the table when there are no rows. */
  emptyText?: string;
  /** What else stands in the window beside the rows; guessed until they are drawn. */
  around?: number;
}

/** The rows of a report: as high as they need, up to a height at which they scroll. */
export function ReportTable<T>({
  className,
  headers,
  isFigure,
  rows,
  keyOf,
  renderRow,
  emptyText,
  around = 500,
}: Props<T>) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <div className="report-table">
      <SheetTable
        scroller={scroller}
        className={className}
        head={
          <thead>
            <tr>
              {headers.map((label, place) => (
                <SheetHeading
                  key={place}
                  label={label}
                  className={isFigure(place) ? 'is-figure' : undefined}
                />
              ))}
            </tr>
          </thead>
        }
      >
        <SheetRows
          scroller={scroller}
          choice={rows}
          rows={rows}
          keyOf={keyOf}
          renderRow={renderRow}
          columnCount={headers.length}
          empty={emptyText && <EmptyRow columnCount={headers.length} text={emptyText} />}
          layout={{ around, headings: 40, spare: 8 }}
        />
      </SheetTable>
    </div>
  );
}
