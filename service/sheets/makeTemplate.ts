import { Reply } from '../http/reply';
import { XLSX } from './makeWorkbook';

/** As text, Excel leaves alone what is typed: 0712 stays 0712, and 1-2 becomes no date. */
const AS_TEXT = { type: String, format: '@' };

/** A workbook with the headings, one example row to write over, and room for the `most` rows that may follow. */
export async function makeTemplate(
  fileName: string,
  example: Record<string, string>,
  most: number,
): Promise<Reply> {
  // Loaded on first use: most runs never make a workbook.
  const { default: writeWorkbook } = await import('write-excel-file/node');
  const headings = Object.keys(example).map((value) => ({
    value,
    type: String,
    fontWeight: 'bold' as const,
  }));
  const row = Object.values(example).map((value) => ({ value, ...AS_TEXT }));
  const room = Array.from({ length: most }, () => row.map(() => AS_TEXT));
  const columns = headings.map(({ value }) => ({ width: Math.max(16, value.length + 4) }));
  const bytes = await writeWorkbook([headings, row, ...room], { columns }).toBuffer();
  return new Reply(200, bytes, {
    'content-type': XLSX,
    'content-disposition': `attachment; filename="${fileName}"`,
  });
}
