import type { ReactNode } from 'react';
import type { CsvCell } from '@/core/files/csv';
import type { FileColumns } from '@/core/files/fileRows';

export interface TableColumn<Row> {
  heading: string;
  cell: (row: Row) => ReactNode;
  /** Stands at the right, so that it can be compared. */
  isFigure?: boolean;
  /** Of the heading and the cells, for the column's width and look. */
  className?: string;
}

/** A column of a report that can be saved. */
export interface ReportColumn<Row, Cell = CsvCell> extends TableColumn<Row> {
  /** What the file holds of it, under which English headings; {} for nothing. */
  file: FileColumns<Row, Cell>;
}
