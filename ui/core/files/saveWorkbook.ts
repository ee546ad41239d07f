import { saveBlobAsFile } from './saveBlobAsFile';

export type WorkbookCell = string | number | null | undefined;

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** The writer keeps its texts in a plain object, where "constructor" and the like are taken. */
const toCell = (value: WorkbookCell) =>
  typeof value === 'string' && value in Object.prototype ? `${value} ` : value || value === 0 ? value : null;

/** Saves rows as a workbook of one sheet. Texts are text cells, so none of them can run as a formula. */
export async function saveWorkbook(
  rows: readonly (readonly WorkbookCell[])[],
  sheet: string,
  fileName: string,
): Promise<void> {
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const blob = await writeWorkbook(
    rows.map((row) => row.map(toCell)),
    { sheet },
  ).toBlob();
  saveBlobAsFile(new Blob([blob], { type: XLSX }), fileName);
}
