import { saveBlob } from './saveBlob';

const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`;

/** A text cell, always quoted. One that a spreadsheet would run as a formula gets a leading apostrophe. */
export function csvCell(value: string | number | null | undefined): string {
  const text = String(value ?? '');
  return quoted(/^[=+\-@\t\r]/.test(text) ? `'${text}` : text);
}

/** Saves the finished lines as UTF-8. */
export function saveCsv(fileName: string, lines: readonly string[], lineEnd = '\n'): void {
  saveBlob(new Blob([lines.join(lineEnd)], { type: 'text/csv;charset=utf-8;' }), fileName);
}
