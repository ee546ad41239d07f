// @vitest-environment node
import { expect, it, vi } from 'vitest';
import { readSheet } from './readSheet';

const sheet = vi.hoisted(() => ({ xml: '' }));
vi.mock('./unzip', () => ({
  unzip: () => (name: string) => (name.endsWith('sheet1.xml') ? sheet.xml : undefined),
}));

const withHeadingIn = (column: string) =>
  `<row r="1"><c r="${column}1" t="str"><v>Name</v></c></row><row r="2"><c r="${column}2" t="str"><v>Asha</v></c></row>`;

it('reads up to the last column of a spreadsheet and refuses one beyond it at once', () => {
  sheet.xml = withHeadingIn('XFD');
  expect(readSheet(Buffer.alloc(0))[0]?.cells.name).toBe('Asha');
  sheet.xml = withHeadingIn('ZZZZZ');
  expect(() => readSheet(Buffer.alloc(0))).toThrow('no such column');
});

it('reads texts cut into runs, empty cells and rows, and leaves hints on how to say them out', () => {
  sheet.xml =
    '<cols/><row r="1"/><row r="2"><c r="A2" t="inlineStr"><is><t>Client </t><rPh><t>x</t></rPh><t>Name *</t></is></c></row>' +
    '<row r="4"><c r="A4" t="str"><f>A1</f><v>A &amp; B</v></c><c r="B4"/></row>';
  expect(readSheet(Buffer.alloc(0))).toEqual([{ row: 4, cells: { 'client name': 'A & B' } }]);
});

it.each([
  '<row>',
  '<row',
  '<row><c>',
  '<row><c',
  '<row><c><v',
  '<row><c t="inlineStr"><t>',
  '<row><c t="inlineStr"><rPh>',
])('reads a broken-off sheet of nothing but %s in no time', (piece) => {
  const started = performance.now();
  for (const end of ['', '</c></row>']) {
    sheet.xml = piece.repeat(300_000) + end;
    readSheet(Buffer.alloc(0));
  }
  expect(performance.now() - started).toBeLessThan(3000);
});
