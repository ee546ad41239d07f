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
