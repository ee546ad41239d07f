import { quotedText } from '@/catalogue/quotedText';
import { plainCellText, saveCsv } from '@/core/files/csv';
import { showErrorToast } from '@/core/feedback/toasts';

export type ExportRecord = Record<string, string | number | boolean | null | undefined>;

/** Nothing and 0 are an empty field, as the firm's sheets have always had them. */
function field(value: ExportRecord[string]): string {
  if (!value) return '""';
  return typeof value === 'string' ? `"${plainCellText(value).replaceAll('"', '""')}"` : String(value);
}

/** Plain, unless a text such as "Hold, client" would shift the columns. */
function headerField(header: string): string {
  const text = plainCellText(header);
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** Saves the records under the given headers, whose texts also name the records' values. */
export function exportToCSV(
  records: readonly ExportRecord[] | undefined,
  fileName: string,
  headers: readonly string[],
): void {
  if (!records?.length) {
    showErrorToast(quotedText('No data available to export.', 'clientWorkSummary.exportErrorToast'));
    return;
  }
  const lines = records.map((record) => headers.map((header) => field(record[header])).join(','));
  saveCsv(`${fileName}.csv`, [headers.map(headerField).join(','), ...lines]);
}
