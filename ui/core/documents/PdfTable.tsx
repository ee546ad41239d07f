import { Text, View } from '@react-pdf/renderer';
import type { ReactNode } from 'react';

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
  /** Colour of the rules; none are drawn between columns unless `boxed`. */
  rule?: string;
  headColour?: string;
  boxed?: boolean;
  cellPadding?: number;
}

/** A table whose rows are never torn between pages and whose head stands again on each page. */
export function PdfTable<Row>({
  columns,
  rows,
  rule = '#d5d9e0',
  headColour = '#f2f4f7',
  boxed = false,
  cellPadding = 5,
}: PdfTableProps<Row>) {
  const line = (cellOf: (column: PdfColumn<Row>) => ReactNode, bold = false) =>
    columns.map((column, i) => (
      <View
        key={i}
        style={{
          width: `${column.width}%`,
          padding: cellPadding,
          ...(boxed && i < columns.length - 1 ? { borderRight: `1pt solid ${rule}` } : {}),
        }}
      >
        <Text style={{ textAlign: column.align ?? 'left', ...(bold ? { fontWeight: 700 } : {}) }}>
          {cellOf(column)}
        </Text>
      </View>
    ));
  const row = { flexDirection: 'row', borderBottom: `1pt solid ${rule}` } as const;
  return (
    <>
      {/* Keeps the head from standing alone at the end of a page. */}
      <View minPresenceAhead={80} />
      <View style={boxed ? { border: `1pt solid ${rule}`, borderBottom: 0 } : {}}>
        <View fixed wrap={false} style={{ ...row, backgroundColor: headColour }}>
          {line((column) => column.title, true)}
        </View>
        {rows.map((entry, index) => (
          <View key={index} wrap={false} style={row}>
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
