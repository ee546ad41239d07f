import writeWorkbook from 'write-excel-file/browser';
import type { Cell, WorkbookPart } from './saveWorkbook';
import { toCell } from './workbookCell';

// Tens of thousands of rows take seconds to write; here the window stays free meanwhile.

const write = (cell: Cell) =>
  typeof cell === 'object' && cell ? { ...cell, value: toCell(cell.value) ?? undefined } : toCell(cell);

const rows: ReturnType<typeof write>[][] = [];

onmessage = async ({ data }: MessageEvent<WorkbookPart>) => {
  if ('rows' in data) {
    for (const row of data.rows) rows.push(row.map(write));
    return;
  }
  try {
    const columns = data.columnWidths?.map((width) => (width ? { width } : {}));
    postMessage(await writeWorkbook(rows, { sheet: data.sheet, columns }).toBlob());
  } catch (error) {
    postMessage(String(error));
  }
};
