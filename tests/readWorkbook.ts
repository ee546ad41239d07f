/*
 * Reads an xlsx file back into plain rows for tests to compare. The archive's shared strings are
 * gathered first, then each sheet's cells are placed by their references.
 */
import { unzip } from '../service/sheets/unzip';

/**
 * Joins all runs of a formatted text. Entities are replaced in a single pass, so &amp;lt; becomes
 * &lt; and not a bracket.
 */
const textsOf = (xml: string) =>
  [...xml.matchAll(/<t(?:\s[^>]*)?>([^<]*)<\/t>/g)]
    .map(([, text = '']) =>
      text.replace(/&(lt|gt|quot|amp);/g, (_, n) => ({ lt: '<', gt: '>', quot: '"' })[n as 'lt'] ?? '&'),
    )
    .join('');

/**
 * Base 26 without a zero: A gives 0, Z gives 25, AA gives 26.
 */
const columnOf = (name: string) =>
  [...name].reduce((sum, letter) => sum * 26 + letter.charCodeAt(0) - 64, 0) - 1;

/** The sheets of a workbook by their names, each cell as text or number. */
export function readWorkbook(bytes: Buffer): Record<string, (string | number | undefined)[][]> {
  const read = unzip(bytes);
  const shared = [...(read('xl/sharedStrings.xml') ?? '').matchAll(/<si>(.*?)<\/si>/gs)].map(([, si = '']) =>
    textsOf(si),
  );
  const names = [...(read('xl/workbook.xml') ?? '').matchAll(/<sheet [^>]*name="([^"]*)"/g)].map(
    ([, n = '']) => n,
  );
  return Object.fromEntries(
    names.map((name, i) => {
      // Names and files are paired by position: the first name belongs to sheet1.xml.
      const xml = read(`xl/worksheets/sheet${i + 1}.xml`) ?? '';
      const rows: (string | number | undefined)[][] = [];
      for (const [, column = '', row, about = '', inner = ''] of xml.matchAll(
        /<c r="([A-Z]+)(\d+)"([^>]*?)(?:\/>|>(.*?)<\/c>)/gs,
      )) {
        const value = /<v>([^<]*)<\/v>/.exec(inner)?.[1];
        const cells = (rows[Number(row) - 1] ??= []);
        // For t="s" the value is an index into the shared strings, not a number to show.
        if (about.includes('t="s"')) cells[columnOf(column)] = shared[Number(value)];
        else if (about.includes('inlineStr')) cells[columnOf(column)] = textsOf(inner);
        else if (value !== undefined) cells[columnOf(column)] = Number(value);
      }
      // Array.from also visits skipped rows, which become empty lists; skipped cells stay
      // undefined.
      return [name, Array.from(rows, (row) => row ?? [])];
    }),
  );
}
