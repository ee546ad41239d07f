import { openWorkbook } from './openWorkbook';
import { readCell } from './readCell';
import { attributeOf, elementsOf } from './sheetXml';

/** As imports know a column: a star marks those that have to be filled in. */
export const columnName = (heading: string) =>
  heading.replace(/\*$/, '').replace(/\s+/g, ' ').trim().toLowerCase();

interface FilledRow {
  /** As the spreadsheet numbers it, from 1. */
  row: number;
  /** A text for each known column. */
  cells: Record<string, string>;
  /** Why the row can't be taken as it stands. */
  fault?: string;
}

export interface Sheet {
  rows: FilledRow[];
  /** The known columns that were found. */
  columns: string[];
  /** Headings that the import doesn't know. */
  unreadColumns: string[];
}

const placeOf = (letters: string) =>
  [...letters].reduce((sum, letter) => sum * 26 + letter.charCodeAt(0) - 64, 0) - 1;

/** The cells of a row with their places; one that doesn't name its place stands beside the one before. */
function* cellsOf(row: string) {
  let place = -1;
  for (const { attributes, inner } of elementsOf(row, 'c')) {
    const letters = /^[A-Z]+/.exec(attributeOf(attributes, 'r') ?? '')?.[0];
    place = letters ? placeOf(letters) : place + 1;
    yield { place, attributes, inner };
  }
}

/**
 * The rows of a workbook's first sheet, under the headings of its first filled row. Only known columns are kept, and no
 * more than one row beyond the `most` that are allowed: a small file can hold millions of cells.
 */
export function readSheet(bytes: Buffer, columns: readonly string[], most: number): Sheet {
  const workbook = openWorkbook(bytes);
  const known = new Map(columns.map((heading) => [columnName(heading), heading.replace(/\s*\*$/, '')]));
  const headings = new Map<number, string>();
  const unread = new Set<string>();
  const rows: FilledRow[] = [];
  let number = 0;
  for (const { attributes, inner: row } of elementsOf(workbook.sheet, 'row')) {
    number = Number(attributeOf(attributes, 'r')) || number + 1;
    if (!row) continue;
    if (!headings.size && !unread.size) {
      for (const { place, attributes: about, inner } of cellsOf(row)) {
        const heading = readCell(workbook, about, inner, 'Heading').text;
        if (known.has(columnName(heading))) headings.set(place, columnName(heading));
        else if (heading) unread.add(heading);
      }
      continue;
    }
    const cells = Object.fromEntries(Array.from(known.keys(), (name) => [name, '']));
    let fault: string | undefined;
    for (const { place, attributes: about, inner } of cellsOf(row)) {
      const name = headings.get(place);
      if (!name || !inner) continue;
      const cell = readCell(workbook, about, inner, known.get(name)!);
      cells[name] = cell.text;
      fault ??= cell.fault;
    }
    if (fault || Object.values(cells).some(Boolean)) rows.push({ row: number, cells, fault });
    if (rows.length > most) break;
  }
  return { rows, columns: [...headings.values()], unreadColumns: [...unread] };
}
