/*
 * Checks the CSV and the WhatsApp message against the example summary, text by text.
 */
import { expect, it } from 'vitest';
import { exampleSummary } from './exampleSummary';
import { summaryCsvLines } from './summaryCsv';
import { whatsAppAddress, whatsAppSummary } from './whatsAppSummary';

it('writes the CSV without formulas, and quotes only where it must', () => {
  // The first line, with the column names, is left out. Quotes inside a cell are doubled, the
  // formula gets an apostrophe in front, and a started task has no completed date.
  expect(summaryCsvLines(exampleSummary.bucket).slice(1)).toEqual([
    'Completed,"Collect ₹500, ""urgent""",ஸ்ரீ முருகன்,,Meera; कमल,0,2025-03-14T04:30:00Z,2025-03-14T04:30:00Z,,',
    `Started/In Progress,"'=HYPERLINK(""x"")",,,,605,,2025-03-14T04:30:00Z,,`,
  ]);
});

it('gives WhatsApp the whole text, or no address when it is too long for one', () => {
  const text = whatsAppSummary(exampleSummary);
  expect(text.split('\n')).toEqual([
    '*Work Summary — 14 Mar 2025, 05:30 (Team Tasks)*',
    '',
    '✅ *Completed (1):*',
    '- Collect ₹500, "urgent" _(ஸ்ரீ முருகன் · Meera, कमल)_',
    '',
    '🚀 *Started / In Progress (1):*',
    '- =HYPERLINK("x")',
    '',
    '\u{1F441} *Pending Review (0):*',
    '_No tasks_',
    '',
  ]);
  // Reading the address back must give the same text, so line breaks and emoji have to survive the
  // encoding.
  expect(new URL(whatsAppAddress(text)!).searchParams.get('text')).toBe(text);
  expect(whatsAppAddress(text.repeat(50))).toBeUndefined();
});
