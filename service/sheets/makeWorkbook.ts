import { toCell, type WorkbookCell } from '@/core/files/workbookCell';
import { Reply } from '../http/reply';

export const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

export type SheetRow = readonly WorkbookCell[];

export interface WorkbookSheet {
  name: string;
  rows: readonly SheetRow[];
  /** Places of the rows that are drawn in bold. */
  headings: readonly number[];
}

const WIDEST = 48;

/** As wide as the longest text of each column below the titles. */
function widthsOf(rows: readonly SheetRow[]) {
  const widths: number[] = [];
  rows.forEach((row) =>
    row.forEach((cell, i) => {
      if (row.length > 1) widths[i] = Math.max(widths[i] ?? 10, String(cell ?? '').length + 2);
    }),
  );
  return Array.from(widths, (width = 10) => ({ width: Math.min(width, WIDEST) }));
}

/** A workbook of several sheets, to be saved under the name. */
export async function makeWorkbook(fileName: string, sheets: readonly WorkbookSheet[]): Promise<Reply> {
  // Loaded on first use: most runs never make a workbook.
  const { default: writeWorkbook } = await import('write-excel-file/node');
  const written = sheets.map(({ name, rows, headings }) => ({
    sheet: name,
    columns: widthsOf(rows),
    data: rows.map((row, place) =>
      row.map((cell) => {
        const value = toCell(cell);
        return value !== null && headings.includes(place) ? { value, fontWeight: 'bold' as const } : value;
      }),
    ),
  }));
  return new Reply(200, await writeWorkbook(written).toBuffer(), {
    'content-type': XLSX,
    'content-disposition': `attachment; filename="${fileName}"`,
  });
}
