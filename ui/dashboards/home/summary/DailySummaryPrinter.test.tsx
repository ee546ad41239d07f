// @vitest-environment node
import { expect, it } from 'vitest';
import { loadPdfFonts, PDF_FONTS, registerPdfFonts } from '@/core/documents/pdfFonts';
import { renderPdf } from '@/core/documents/savePdf';
import { readPdf, servePdfFonts } from '../../../../tests/readPdf';
import { DailySummaryPrinter } from './DailySummaryPrinter';
import { exampleSummary } from './exampleSummary';
import { fillPages } from './summaryPages';

// Awaited before the tests start, because the printer draws with fonts that must already be
// loaded.
servePdfFonts();
registerPdfFonts();
await loadPdfFonts(PDF_FONTS);

it('writes names in every script, the rupee and the marks into the PDF', async () => {
  const file = await renderPdf(<DailySummaryPrinter {...exampleSummary} userName="Priya Raman" />);
  const [text] = readPdf(new Uint8Array(await file.arrayBuffer()));
  // Whitespace goes from both sides of the comparison, so that wrapped lines and gaps in the
  // extracted text can't fail it.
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

it('lets no row run over the end of a page', async () => {
  const [task] = exampleSummary.bucket.completedTasks;
  const titles = [
    'Return',
    'Reply to the notice on the purchase register of last year',
    'മലബാർ സ്പൈസസ് / वार्षिक',
  ];
  // Ninety rows with titles of three lengths in turn, so that row heights differ: id 4 gets 4 % 3
  // = 1, the long reply, and ends in "4.".
  const startedTasks = Array.from({ length: 90 }, (_, id) => ({
    ...task!,
    id,
    title: `${titles[id % 3]} ${id}.`,
  }));
  const bucket = { ...exampleSummary.bucket, startedTasks };
  const file = await renderPdf(<DailySummaryPrinter {...exampleSummary} bucket={bucket} userName="Priya" />);
  const pages = readPdf(new Uint8Array(await file.arrayBuffer()));
  // A row too tall for its planned page would push the renderer into a page of its own making, and
  // the counts would differ.
  expect(pages.length).toBe(fillPages(bucket).length);
  expect(pages.length).toBeLessThan(6);
  const text = pages.join('').replace(/\s/g, '');
  // Compares the lost tasks themselves with an empty list, so a failure names them.
  expect(startedTasks.filter(({ id }) => !text.includes(`${id}.`))).toEqual([]);
});
