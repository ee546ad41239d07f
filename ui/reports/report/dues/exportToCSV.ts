/*
 * Shared by reports whose columns have a `file` part. Nothing else of a column is used, so a
 * caller can add one that exists in the file alone.
 */
import { quotedText } from '@/catalogue/quotedText';
import { csvLines, saveCsv } from '@/core/files/csv';
import { showErrorToast } from '@/core/feedback/toasts';
import type { ReportColumn } from '../panels/ReportColumn';

/** Saves the rows, or says that there are none. */
export function exportToCSV<Row>(
  rows: readonly Row[],
  fileName: string,
  columns: readonly Pick<ReportColumn<Row>, 'file'>[],
): void {
  const parts = columns.map(({ file }) => file);
  // The name is given without its ending: 'TaskDueAgeSummary' is saved as TaskDueAgeSummary.csv.
  if (rows.length) saveCsv(`${fileName}.csv`, csvLines(parts, rows));
  else showErrorToast(quotedText('No data available to export.', 'clientWorkSummary.exportErrorToast'));
}
