// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { readSheet } from './readSheet';

/**
 * vi.mock is moved above the imports, so the object its factory uses is hoisted too. Parts put
 * here stay for the later tests; a part that was not set reads as undefined.
 */
const files = vi.hoisted((): Record<string, string> => ({}));
vi.mock('./unzip', () => ({ unzip: () => (name: string) => files[name] }));

/**
 * The buffer may be empty because the mocked unzip ignores it. Without a workbook part that links
 * a sheet, openWorkbook falls back to this path.
 */
const read = (xml: string, columns = ['Name *'], most = 2000) => {
  files['xl/worksheets/sheet1.xml'] = xml;
  return readSheet(Buffer.alloc(0), columns, most);
};
const cell = (place: string, text: string) => `<c r="${place}" t="str"><v>${text}</v></c>`;

it('reads texts cut into runs, empty cells and rows, and leaves hints on how to say them out', () => {
  // Row 1 is empty, so the headings come from row 2, where "x" is the hint to leave out. B4 has no
  // heading above it and is dropped.
  const xml =
    '<cols/><row r="1"/><row r="2"><c r="A2" t="inlineStr"><is><t>Client </t><rPh><t>x</t></rPh><t>Name *</t></is></c></row>' +
    '<row r="4"><c r="A4" t="str"><f>A1</f><v>A &amp; B</v></c><c r="B4"/></row>';
  expect(read(xml, ['Client Name *']).rows).toEqual([{ row: 4, cells: { 'client name': 'A & B' } }]);
});

it.each([
  ['text with returns', 't="str"', 'Uma_x000D_\nGanesan_x000D_', { name: 'Uma\nGanesan' }],
  ['number with noise', '', '1.1000000000000001', { name: '1.1' }],
  ['mobile in powers of ten', '', '9.19000090001E11', { name: '919000090001' }],
  ['error', 't="e"', '#N/A', '"Name" holds an error of Excel: #N/A'],
  ['text taken for a date', 's="1"', '46000', 'Excel took "Name" for a date'],
  ['text taken for a date in a format of its own', 's="2"', '46000', 'Excel took "Name" for a date'],
  ['amount with a currency', 's="3"', '712', { name: '712' }],
  ['account of 16 figures', '', '1234567890123450', 'Excel cut the number in "Name"'],
])('takes a cell as it was typed or finds fault with its row: %s', (_, about, value, result) => {
  // A cell's style number counts the entries of cellXfs alone; counting the one in cellStyleXfs
  // too would shift them all. Format 165 has date letters just in its brackets and quotes, which
  // are removed before the check.
  files['xl/styles.xml'] =
    '<numFmts><numFmt numFmtId="164" formatCode="[$-4009]d\\ mmm"/><numFmt numFmtId="165" formatCode="[$Rs]#&quot;dry&quot;"/></numFmts>' +
    '<cellStyleXfs><xf numFmtId="14"/></cellStyleXfs>' +
    '<cellXfs><xf numFmtId="0"/><xf numFmtId="16"><alignment/></xf><xf numFmtId="164"/><xf numFmtId="165"/></cellXfs>';
  const { rows } = read(`<row>${cell('A1', 'Name')}</row><row><c r="A2" ${about}><v>${value}</v></c></row>`);
  // An expected string is part of a fault, an object the cells of a good row.
  expect(rows).toMatchObject([
    typeof result === 'string' ? { fault: expect.stringContaining(result) as string } : { cells: result },
  ]);
});

// Day 46127 falls 1462 days later when counted from 1904; the half day is dropped.
it.each([
  ['', '2026-04-15'],
  ['<workbookPr date1904="1"/>', '2030-04-16'],
])('reads a date as the workbook counts its days: %s', (workbook, date) => {
  files['xl/workbook.xml'] = workbook;
  files['xl/styles.xml'] = '<cellXfs><xf numFmtId="14"/></cellXfs>';
  const xml = `<row>${cell('A1', 'Date')}</row><row><c r="A2" s="0"><v>46127.5</v></c></row>`;
  expect(read(xml, ['Date *']).rows[0]?.cells).toEqual({ date });
});

/**
 * XFD is Excel's last column, place 16383.
 */
const heading = `<row r="1">${cell('A1', 'Name')}<c r="XFD1"/>${cell('XFC1', 'Other')}</row>`;
it.each([
  ['rows with a cell far to the right', heading + '<row><c r="XFD2"/><c><v>1</v></c></row>'.repeat(100_000)],
  ['more rows than are allowed', heading + `<row>${cell('A2', 'Asha')}</row>`.repeat(100_000)],
  ['a column that no spreadsheet has', heading + `<row>${cell('ZZZZZZZZ2', 'x')}</row>`],
  ...[
    '<row>',
    '<row',
    '<row><c>',
    '<row><c',
    '<row><c><v',
    '<row><c t="inlineStr"><t>',
    '<row><c t="inlineStr"><rPh>',
  ].flatMap((piece) => ['', '</c></row>'].map((end) => [piece + end, piece.repeat(300_000) + end])),
])('is done in no time with %s', (_, xml) => {
  const started = performance.now();
  // One row beyond the 2000 is kept, which tells the caller that there are too many.
  expect(read(xml!).rows.length).toBeLessThanOrEqual(2001);
  expect(performance.now() - started).toBeLessThan(3000);
});
