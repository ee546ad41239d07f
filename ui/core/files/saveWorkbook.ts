import { saveBlobAsFile } from './saveBlobAsFile';
import { toCell, type WorkbookCell } from './workbookCell';

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** Saves rows as a workbook of one sheet. Texts are text cells, so none of them can run as a formula. */
export async function saveWorkbook(
  rows: readonly (readonly WorkbookCell[])[],
  sheet: string,
  fileName: string,
  /** In characters; columns without one keep the usual width. */
  columnWidths?: readonly (number | undefined)[],
): Promise<void> {
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const blob = await writeWorkbook(
    rows.map((row) => row.map(toCell)),
    { sheet, columns: columnWidths?.map((width) => (width ? { width } : {})) },
  ).toBlob();
  saveBlobAsFile(new Blob([blob], { type: XLSX }), fileName);
}
