import { DAY_MS, isDay } from '../http/days';
import { unzip } from './unzip';

const NAMED: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

const decode = (xml: string) =>
  xml.replace(/&(#x?[\da-f]+|\w+);/gi, (whole, name: string) => {
    if (!name.startsWith('#')) return NAMED[name] ?? whole;
    return String.fromCodePoint(/^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1)));
  });

interface Element {
  from: number;
  to: number;
  attributes: string;
  inner: string;
}

/** The elements of a name, one after another. Each letter is read once, however the text is broken off. */
function* elementsOf(xml: string, name: string): Generator<Element> {
  const [start, end] = [`<${name}`, `</${name}>`];
  for (let from = xml.indexOf(start); from >= 0;) {
    const inside = from + start.length;
    const close = xml.indexOf('>', inside);
    if (close < 0) return;
    let to = close + 1;
    if (/[\s/>]/.test(xml.charAt(inside))) {
      const isEmpty = xml.charAt(close - 1) === '/';
      const last = isEmpty ? to : xml.indexOf(end, to);
      if (last < 0) return;
      const inner = xml.slice(to, last);
      to = isEmpty ? to : last + end.length;
      yield { from, to, attributes: xml.slice(inside, close), inner };
    }
    from = xml.indexOf(start, to);
  }
}

/** A text may be cut into runs of different looks; phonetic hints are no part of it. */
function textOf(xml: string) {
  let spoken = '';
  let at = 0;
  for (const { from, to } of elementsOf(xml, 'rPh')) {
    spoken += xml.slice(at, from);
    at = to;
  }
  return Array.from(elementsOf(spoken + xml.slice(at), 't'), ({ inner }) => decode(inner)).join('');
}

const MAX_COLUMNS = 16_384;

/** A column that no spreadsheet has would make a row of millions of cells, and stop the service over it. */
function columnOf(letters: string): number {
  const column = [...letters].reduce((sum, letter) => sum * 26 + letter.charCodeAt(0) - 64, 0) - 1;
  if (column >= MAX_COLUMNS) throw new Error('no such column');
  return column;
}

/** A star marks the columns that have to be filled in. */
const withoutStar = (heading: string) => (heading.endsWith('*') ? heading.slice(0, -1).trimEnd() : heading);

export interface SheetRow {
  /** As the spreadsheet numbers it, from 1. */
  row: number;
  cells: Record<string, string>;
}

/** The rows of a workbook's first sheet, their cells under the headings of the first row in lower case. */
export function readSheet(workbook: Buffer): SheetRow[] {
  const read = unzip(workbook);
  const sheet = read('xl/worksheets/sheet1.xml');
  if (!sheet) throw new Error('no sheet');
  const shared = Array.from(elementsOf(read('xl/sharedStrings.xml') ?? '', 'si'), ({ inner }) =>
    textOf(inner),
  );
  let headings: string[] | undefined;
  const rows: SheetRow[] = [];
  let number = 0;
  for (const { attributes, inner: cellsOfRow } of elementsOf(sheet, 'row')) {
    number = Number(/\br="(\d+)"/.exec(attributes)?.[1]) || number + 1;
    if (!cellsOfRow) continue;
    const values: string[] = [];
    for (const { attributes: about, inner } of elementsOf(cellsOfRow, 'c')) {
      const column = /\br="([A-Z]+)/.exec(about)?.[1];
      const type = /\bt="(\w+)"/.exec(about)?.[1];
      const value = elementsOf(inner, 'v').next().value?.inner ?? '';
      const text =
        type === 's' ? shared[Number(value)] : type === 'inlineStr' ? textOf(inner) : decode(value);
      values[column ? columnOf(column) : values.length] = (text ?? '').trim();
    }
    if (!headings) {
      headings = Array.from(values, (heading) => withoutStar(heading ?? '').toLowerCase());
      continue;
    }
    const cells = Object.fromEntries(headings.map((heading, i) => [heading, values[i] ?? '']));
    if (Object.values(cells).some(Boolean)) rows.push({ row: number, cells });
  }
  return rows;
}

/** "YYYY-MM-DD" of a date cell, which holds the days since the end of 1899 or a text, the day before the month. */
export function readSheetDay(value: string | undefined): string | undefined {
  if (!value) return undefined;
  if (/^\d{5}(\.\d+)?$/.test(value))
    return new Date(Date.UTC(1899, 11, 30) + Math.floor(Number(value)) * DAY_MS).toISOString().slice(0, 10);
  const [, day, month, year] = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4})$/.exec(value) ?? [];
  const text = year ? `${year}-${month!.padStart(2, '0')}-${day!.padStart(2, '0')}` : value;
  return isDay(text.slice(0, 10)) ? text.slice(0, 10) : undefined;
}

/** The fault of a row whose date can't be read; an empty cell has none. */
export const dayFault = (value: string | undefined) =>
  value && !readSheetDay(value) ? { error: `"${value}" is no date. Write it as DD/MM/YYYY.` } : undefined;
