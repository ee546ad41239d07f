import type { PdfOrder } from './pdfWorker';

/** The finished file, made beside the window's own thread; rejects when it can't be made. */
export function makeSummaryPdf(summary: PdfOrder['summary']): Promise<Blob> {
  const worker = new Worker(new URL('./pdfWorker.ts', import.meta.url), { type: 'module' });
  return new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) =>
      data instanceof Blob ? resolve(data) : reject(new Error(data));
    worker.onerror = (event) => reject(new Error(event.message || 'The PDF worker could not be started.'));
    worker.postMessage({ base: document.baseURI, summary } satisfies PdfOrder);
  }).finally(() => worker.terminate());
}
