import { saveBlobAsFile } from './saveBlobAsFile';
import { toCell, type WorkbookCell } from './workbookCell';

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** A cell with a look of its own. */
export interface StyledCell {
  value: WorkbookCell;
  wrap?: boolean;
  alignVertical?: 'top';
  /** "#RRGGBB" */
  backgroundColor?: string;
}
type Cell = WorkbookCell | StyledCell;

const write = (cell: Cell) =>
  typeof cell === 'object' && cell ? { ...cell, value: toCell(cell.value) ?? undefined } : toCell(cell);

/** Saves rows as a workbook of one sheet. Texts are text cells, so none of them can run as a formula. */
export async function saveWorkbook(
  rows: readonly (readonly Cell[])[],
  sheet: string,
  fileName: string,
  /** In characters; columns without one keep the usual width. */
  columnWidths?: readonly (number | undefined)[],
): Promise<void> {
  const { default: writeWorkbook } = await import('write-excel-file/browser');
  const blob = await writeWorkbook(
    rows.map((row) => row.map(write)),
    { sheet, columns: columnWidths?.map((width) => (width ? { width } : {})) },
  ).toBlob();
  saveBlobAsFile(new Blob([blob], { type: XLSX }), fileName);
}
