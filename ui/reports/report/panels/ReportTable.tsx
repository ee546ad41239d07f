import clsx from 'clsx';
import { memo, useRef, type ReactNode } from 'react';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetHeading } from '@/core/sheet/table/SheetHeading';
import { SheetRows, type SheetRowsProps } from '@/core/sheet/table/SheetRows';
import type { TableColumn } from './ReportColumn';
import './ReportTable.css';

interface Props<Row> extends Pick<SheetRowsProps<Row>, 'rows' | 'keyOf' | 'heightAt'> {
  /** Sets the columns' widths. */
  className: string;
  /** The same list at every drawing, or all rows are drawn anew. */
  columns: readonly TableColumn<Row>[];
  /** A memoised row with the class "sheet-row", where cells are not all that it has. */
  renderRow?: (row: Row, place: number) => ReactNode;
  /** Stands in the table when there are no rows. */
  emptyText?: string;
  /** What else stands in the window beside the rows; guessed until they are drawn. */
  around?: number;
}

const classOf = ({ isFigure, className }: TableColumn<never>) =>
  clsx(isFigure && 'is-figure', className) || undefined;

interface CellsProps<Row> {
  columns: readonly TableColumn<Row>[];
  row: Row;
}

/** A text that is cut off can be read by its title. */
export const ReportCells = <Row,>({ columns, row }: CellsProps<Row>) =>
  columns.map((column, place) => {
    const cell = column.cell(row);
    const title = !column.isFigure && typeof cell === 'string' ? cell : undefined;
    return (
      <td key={place} className={classOf(column)} title={title}>
        {cell}
      </td>
    );
  });

const ReportRow = memo(<Row,>(props: CellsProps<Row>) => (
  <tr className="sheet-row">
    <ReportCells {...props} />
  </tr>
)) as <Row>(props: CellsProps<Row>) => ReactNode;

/**
 * The rows of a report: as high as they need, up to a height at which they scroll. A new array of rows scrolls the
 * table to the top.
 */
export function ReportTable<Row>({
  className,
  columns,
  emptyText,
  around = 500,
  renderRow = (row) => <ReportRow columns={columns} row={row} />,
  ...list
}: Props<Row>) {
  const scroller = useRef<HTMLDivElement>(null);
  return (
    <div className="report-table">
      <SheetTable
        scroller={scroller}
        className={className}
        head={
          <thead>
            <tr>
              {columns.map((column, place) => (
                <SheetHeading key={place} label={column.heading} className={classOf(column)} />
              ))}
            </tr>
          </thead>
        }
      >
        <SheetRows
          scroller={scroller}
          {...list}
          choice={list.rows}
          renderRow={renderRow}
          columnCount={columns.length}
          empty={emptyText && <EmptyRow columnCount={columns.length} text={emptyText} />}
          layout={{ around, headings: 40, spare: 8 }}
        />
      </SheetTable>
    </div>
  );
}
