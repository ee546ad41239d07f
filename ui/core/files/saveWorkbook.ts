import { saveBlobAsFile } from './saveBlobAsFile';
import type { WorkbookCell } from './workbookCell';

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** A cell with a look of its own. */
export interface StyledCell {
  value: WorkbookCell;
  wrap?: boolean;
  alignVertical?: 'top';
  /** "#RRGGBB" */
  backgroundColor?: string;
}
export type Cell = WorkbookCell | StyledCell;
type Row = readonly Cell[];
type Widths = readonly (number | undefined)[];

/** What the writer gets: the rows in parts, then the rest. */
export type WorkbookPart = { rows: readonly Row[] } | { sheet: string; columnWidths?: Widths };

const ROWS_AT_ONCE = 500;

async function sendRows(worker: Worker, rows: Iterable<Row>) {
  const send = (part: readonly Row[]) => worker.postMessage({ rows: part } satisfies WorkbookPart);
  let part: Row[] = [];
  for (const row of rows) {
    part.push(row);
    if (part.length < ROWS_AT_ONCE) continue;
    send(part);
    part = [];
    await new Promise((resolve) => setTimeout(resolve));
  }
  send(part);
}

/**
 * Saves rows as a workbook of one sheet. Texts are text cells, so none of them can run as a formula. Of many rows
 * each is best made when it is asked for, by a generator.
 */
export async function saveWorkbook(
  rows: Iterable<Row>,
  sheet: string,
  fileName: string,
  /** In characters; columns without one keep the usual width. */
  columnWidths?: Widths,
): Promise<void> {
  const worker = new Worker(new URL('./workbookWorker.ts', import.meta.url), { type: 'module' });
  try {
    const written = new Promise<Blob>((resolve, reject) => {
      worker.onmessage = ({ data }: MessageEvent<Blob | string>) =>
        data instanceof Blob ? resolve(data) : reject(new Error(data));
      worker.onerror = (event) => reject(new Error(event.message || 'The workbook could not be written.'));
    });
    const sent = sendRows(worker, rows).then(() =>
      worker.postMessage({ sheet, columnWidths } satisfies WorkbookPart),
    );
    const [blob] = await Promise.all([written, sent]);
    saveBlobAsFile(new Blob([blob], { type: XLSX }), fileName);
  } finally {
    worker.terminate();
  }
}
