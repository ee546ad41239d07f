import type { ReactElement } from 'react';
import type { DocumentProps } from '@react-pdf/renderer';
import { saveBlobAsFile } from '../files/saveBlobAsFile';

type PdfDocument = ReactElement<DocumentProps>;

/** The bytes of a finished document. The renderer is large and is loaded when the first document is made. */
export async function renderPdf(document: PdfDocument): Promise<Blob> {
  const { pdf } = await import('@react-pdf/renderer');
  return pdf(document).toBlob();
}

/** Saves a document as a download; rejects when it can't be made. */
export async function savePdf(document: PdfDocument, fileName: string): Promise<void> {
  saveBlobAsFile(await renderPdf(document), fileName);
}

/** "Office Laptop 2" as it stands in a file's name: "office-laptop-2". */
export const fileNamePart = (text: string): string => text.replace(/\s+/g, '-').toLowerCase();
