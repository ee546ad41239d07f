import { View } from '@react-pdf/renderer';
import type { ReactNode } from 'react';
import { PdfText } from './PdfText';

/** About the room between the margins of a page, and of a narrow letter in parts of the font's size. */
const PAGE_WIDTH = 535;
const LETTER_WIDTH = 0.5;
/** So many lines stand on one page in every script. */
const PAGE_LINES = 30;

const CELL_PADDING = 5;

export interface PdfColumn<Row> {
  title: string;
  /** Share of the table's width in percent. */
  width: number;
  align?: 'left' | 'center' | 'right';
  cell: (row: Row, index: number) => ReactNode;
  /** Shown below the last row. */
  total?: ReactNode;
}

interface PdfTableProps<Row> {
  columns: PdfColumn<Row>[];
  rows: readonly Row[];
  /** Colour of the rules. */
  rule?: string;
  fontSize?: number;
  headFontSize?: number;
}

/** A table whose rows are never torn between pages and whose head stands again on each page. */
export function PdfTable<Row>({
  columns,
  rows,
  rule = '#d5d9e0',
  fontSize = 9,
  headFontSize = fontSize,
}: PdfTableProps<Row>) {
  const side = `1pt solid ${rule}`;
  const lettersOf = ({ width }: PdfColumn<Row>, size = fontSize) =>
    ((PAGE_WIDTH * width) / 100 - 2 * CELL_PADDING) / (size * LETTER_WIDTH);
  /** Kept whole, a row higher than a page would lose its end. */
  const isTorn = (entry: Row, index: number) =>
    columns.some((column) => {
      const text = column.cell(entry, index);
      return typeof text === 'string' && text.length > PAGE_LINES * lettersOf(column);
    });
  const line = (cellOf: (column: PdfColumn<Row>) => ReactNode, bold = false, size = fontSize) =>
    columns.map((column, i) => (
      <View
        key={i}
        style={{
          width: `${column.width}%`,
          padding: CELL_PADDING,
          ...(i < columns.length - 1 ? { borderRight: side } : {}),
        }}
      >
        <PdfText
          longestWord={lettersOf(column, size)}
          style={{ fontSize: size, textAlign: column.align ?? 'left', ...(bold ? { fontWeight: 700 } : {}) }}
        >
          {cellOf(column)}
        </PdfText>
      </View>
    ));
  const row = {
    flexDirection: 'row',
    borderBottom: side,
    // Each row has its own sides: those of a box around all would hang over where a page ends.
    borderLeft: side,
    borderRight: side,
  } as const;
  return (
    <>
      {/* Keeps the head from standing alone at the end of a page. */}
      <View minPresenceAhead={80} />
      <View>
        <View fixed wrap={false} style={{ ...row, borderTop: side, backgroundColor: '#f2f4f7' }}>
          {line((column) => column.title, true, headFontSize)}
        </View>
        {rows.map((entry, index) => (
          <View key={index} wrap={isTorn(entry, index)} style={row}>
            {line((column) => column.cell(entry, index))}
          </View>
        ))}
        {columns.some((column) => column.total !== undefined) && (
          <View wrap={false} style={row}>
            {line((column) => column.total, true)}
          </View>
        )}
      </View>
    </>
  );
}
