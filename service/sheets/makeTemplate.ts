import { Reply } from '../http/reply';
import { XLSX } from './makeWorkbook';

/** A workbook with the headings and one example row to write over. */
export async function makeTemplate(fileName: string, example: Record<string, string>): Promise<Reply> {
  // Loaded on first use: most runs never make a workbook.
  const { default: writeWorkbook } = await import('write-excel-file/node');
  const headings = Object.keys(example).map((value) => ({
    value,
    type: String,
    fontWeight: 'bold' as const,
  }));
  const row = Object.values(example).map((value) => ({ value, type: String }));
  const columns = headings.map(({ value }) => ({ width: Math.max(16, value.length + 4) }));
  const bytes = await writeWorkbook([headings, row], { columns }).toBuffer();
  return new Reply(200, bytes, {
    'content-type': XLSX,
    'content-disposition': `attachment; filename="${fileName}"`,
  });
}
