import { fileRows, headingsOf, type FileColumns } from './fileRows';
import { saveBlobAsFile } from './saveBlobAsFile';

const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`;

/** A phone number, "-5" or "--": nothing that could run. */
const harmless = /^[\d +\-().]*$/;

/** A text that a spreadsheet would run as a formula gets a leading apostrophe. */
export const plainCellText = (text: string): string =>
  /^[=+\-@\t\r]/.test(text) && !harmless.test(text) ? `'${text}` : text;

/** Text that spreadsheets are to read as it stands is wrapped. */
export type CsvCell = string | number | null | undefined | { asIs: string };

/** A text is quoted and never run as a formula, a number stays one; nothing and 0 are an empty field. */
export function csvCell(value: CsvCell): string {
  if (!value) return '""';
  if (typeof value === 'object') return value.asIs;
  return typeof value === 'string' ? quoted(plainCellText(value)) : String(value);
}

/** Quoted only where a text such as "Hold, client" would shift the columns. */
export function bareCell(value: string | number | null | undefined): string {
  if (typeof value === 'number') return String(value);
  const text = plainCellText(value ?? '');
  return /[",\r\n]/.test(text) ? quoted(text) : text;
}

export const csvLine = (cells: readonly CsvCell[]): string => cells.map(csvCell).join(',');

/** The headings, and a line for each row. */
export function csvLines<Row>(parts: readonly FileColumns<Row, CsvCell>[], rows: Iterable<Row>): string[] {
  const [, ...lines] = fileRows(parts, rows);
  return [headingsOf(parts).map(bareCell).join(','), ...lines.map(csvLine)];
}

/** Saves the finished lines as UTF-8. Without the mark spreadsheets garble Indian names and "₹". */
export function saveCsv(fileName: string, lines: readonly string[], lineEnd = '\n'): void {
  saveBlobAsFile(new Blob([`\uFEFF${lines.join(lineEnd)}`], { type: 'text/csv;charset=utf-8;' }), fileName);
}
