import { saveBlobAsFile } from './saveBlobAsFile';

const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`;

/** A phone number, "-5" or "--": nothing that could run. */
const harmless = /^[\d +\-().]*$/;

/** A text that a spreadsheet would run as a formula gets a leading apostrophe. */
export const plainCellText = (text: string): string =>
  /^[=+\-@\t\r]/.test(text) && !harmless.test(text) ? `'${text}` : text;

/** A text cell, always quoted and never run as a formula. */
export const csvCell = (value: string | number | null | undefined): string =>
  quoted(plainCellText(String(value ?? '')));

/** Saves the finished lines as UTF-8. Without the mark spreadsheets garble Indian names and "₹". */
export function saveCsv(fileName: string, lines: readonly string[], lineEnd = '\n'): void {
  saveBlobAsFile(new Blob([`\uFEFF${lines.join(lineEnd)}`], { type: 'text/csv;charset=utf-8;' }), fileName);
}
