import { DAY_MS } from '../http/days';
import { unzip } from './unzip';

const NAMED: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" };

const decode = (xml: string) =>
  xml.replace(/&(#x?[\da-f]+|\w+);/gi, (whole, name: string) => {
    if (!name.startsWith('#')) return NAMED[name] ?? whole;
    return String.fromCodePoint(/^#x/i.test(name) ? parseInt(name.slice(2), 16) : Number(name.slice(1)));
  });

/** A text may be cut into runs of different looks; phonetic hints are no part of it. */
const textOf = (xml: string) =>
  [...xml.replace(/<rPh[\s\S]*?<\/rPh>/g, '').matchAll(/<t(?:\s[^>]*)?>([\s\S]*?)<\/t>/g)]
    .map((match) => decode(match[1] ?? ''))
    .join('');

const MAX_COLUMNS = 16_384;

/** A column that no spreadsheet has would make a row of millions of cells, and stop the service over it. */
function columnOf(letters: string): number {
  const column = [...letters].reduce((sum, letter) => sum * 26 + letter.charCodeAt(0) - 64, 0) - 1;
  if (column >= MAX_COLUMNS) throw new Error('no such column');
  return column;
}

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
  const shared = [...(read('xl/sharedStrings.xml') ?? '').matchAll(/<si>([\s\S]*?)<\/si>/g)].map((m) =>
    textOf(m[1]!),
  );
  let headings: string[] | undefined;
  const rows: SheetRow[] = [];
  let number = 0;
  for (const [, attributes = '', content = ''] of sheet.matchAll(/<row([^>]*[^/])?>([\s\S]*?)<\/row>/g)) {
    number = Number(/\br="(\d+)"/.exec(attributes)?.[1]) || number + 1;
    const values: string[] = [];
    for (const [, about = '', inner = ''] of content.matchAll(/<c\b([^>]*?)(?:\/>|>([\s\S]*?)<\/c>)/g)) {
      const column = /\br="([A-Z]+)/.exec(about)?.[1];
      const type = /\bt="(\w+)"/.exec(about)?.[1];
      const value = /<v[^>]*>([\s\S]*?)<\/v>/.exec(inner)?.[1] ?? '';
      const text =
        type === 's' ? shared[Number(value)] : type === 'inlineStr' ? textOf(inner) : decode(value);
      values[column ? columnOf(column) : values.length] = (text ?? '').trim();
    }
    if (!headings) {
      headings = Array.from(values, (heading) => (heading ?? '').replace(/\s*\*$/, '').toLowerCase());
      continue;
    }
    const cells = Object.fromEntries(headings.map((heading, i) => [heading, values[i] ?? '']));
    if (Object.values(cells).some(Boolean)) rows.push({ row: number, cells });
  }
  return rows;
}

/** "YYYY-MM-DD" of a date cell, which holds the days since the end of 1899 or a text. */
export function readSheetDay(value: string): string | undefined {
  if (/^\d{4,5}(\.\d+)?$/.test(value))
    return new Date(Date.UTC(1899, 11, 30) + Math.floor(Number(value)) * DAY_MS).toISOString().slice(0, 10);
  const [, day, month, year] = /^(\d{1,2})[/.-](\d{1,2})[/.-](\d{4})$/.exec(value) ?? [];
  if (year) return `${year}-${month!.padStart(2, '0')}-${day!.padStart(2, '0')}`;
  return /^\d{4}-\d\d-\d\d/.test(value) ? value.slice(0, 10) : undefined;
}
