// @vitest-environment node
import { expect, it } from 'vitest';
import { registerPdfFonts } from '@/core/documents/pdfFonts';
import { renderPdf } from '@/core/documents/savePdf';
import { readPdf, servePdfFonts } from '../../../../tests/readPdf';
import { DailySummaryPrinter } from './DailySummaryPrinter';
import { exampleSummary } from './exampleSummary';

servePdfFonts();
registerPdfFonts();

it('writes names in every script, the rupee and the marks into the PDF', async () => {
  const file = await renderPdf(<DailySummaryPrinter {...exampleSummary} userName="Priya Raman" />);
  const [text] = readPdf(new Uint8Array(await file.arrayBuffer()));
  const plain = text!.replace(/\s/g, '');
  for (const part of [
    '✓ Completed (1)',
    '▶ Started / In Progress (1)',
    'Moved to Pending Review (0)',
    'No tasks',
    '₹500',
    'முருகன்',
    'कमल',
    '10:05',
    'Team Tasks',
    'Priya Raman',
  ])
    expect(plain).toContain(part.replaceAll(' ', ''));
});
