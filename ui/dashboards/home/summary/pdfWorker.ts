import type { ComponentProps } from 'react';
import { fontsFor, loadPdfFonts, registerPdfFonts } from '@/core/documents/pdfFonts';
import { renderPdf } from '@/core/documents/savePdf';
import { DailySummaryPrinter } from './DailySummaryPrinter';

// A week of a large firm takes seconds to lay out; here the window stays free meanwhile.

export interface PdfOrder {
  /** The page's address, from which the fonts are fetched. */
  base: string;
  summary: ComponentProps<typeof DailySummaryPrinter>;
}

onmessage = async ({ data: { base, summary } }: MessageEvent<PdfOrder>) => {
  try {
    registerPdfFonts(base);
    await loadPdfFonts(fontsFor(summary));
    postMessage(await renderPdf(DailySummaryPrinter(summary)));
  } catch (error) {
    postMessage(String(error));
  }
};
