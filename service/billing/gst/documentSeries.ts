import type { BillingEntityRow } from '../records';
import { groupBy } from './sums';

/** What a billing company writes around its running numbers. */
export type Numbering = Pick<BillingEntityRow, 'invoiceNoPrefix' | 'invoiceNoPostfix'>;

/** Numbers that follow each other. */
export interface Series {
  from: string;
  to: string;
  total: number;
  /** Numbers in between that no invoice has: those were deleted. */
  cancelled: number;
  /** The numbers around the gap that parts it from the row before. */
  gap?: [before: string, after: string];
  /** The only number that is written like this. */
  isAlone?: boolean;
}

/** So many numbers in a row are not deleted invoices: the next one was mistyped, or a new count begun. */
const WIDE_GAP = 50;

interface Placed {
  number: string;
  series: string;
  place: number;
}

type Reading = (number: string) => RegExpExecArray | null;

/** A number of that numbering, or with other figures around the running one: those of another year. */
function readingOf({ invoiceNoPrefix, invoiceNoPostfix }: Numbering, ofAnyYear: boolean): Reading {
  const around = (text: string | null | undefined) =>
    [...(text ?? '')]
      .map((sign) => (/\d/.test(sign) && ofAnyYear ? '\\d' : /\w/.test(sign) ? sign : `\\${sign}`))
      .join('');
  const pattern = new RegExp(`^(${around(invoiceNoPrefix)})(\\d{1,12})(${around(invoiceNoPostfix)})$`);
  return (number) => pattern.exec(number);
}

/** The last number taken apart: in the present writing or another year's, or else as the numbers themselves show. */
export function lastRunning(numbers: readonly string[], numbering: Numbering) {
  const [present, ofAnyYear] = [readingOf(numbering, false), readingOf(numbering, true)];
  const last = (read: Reading) => numbers.map(read).findLast(Boolean);
  const [, invoiceNoPrefix, running, invoiceNoPostfix] =
    last((number) => present(number) ?? ofAnyYear(number)) ?? last(readAlike(numbers)) ?? [];
  return running ? { invoiceNoPrefix, invoiceNoPostfix, running: Number(running) } : undefined;
}

/** Numbers written alike have the running one where it makes the fewest series of them. */
function readAlike(numbers: readonly string[]): Reading {
  const shapeOf = (number: string) => number.replace(/\d+/g, '#');
  const runningAt = new Map<string, RegExp>();
  for (const alike of groupBy(numbers, shapeOf)) {
    const [first] = alike as [string];
    const patterns = (first.match(/\d+/g) ?? []).map(
      (_, place) => new RegExp(`^((?:\\D*\\d+(?!\\d)){${place}}\\D*)(\\d{1,12})((?:\\D.*)?)$`),
    );
    const seriesBy = (pattern: RegExp) =>
      new Set(alike.map((number) => number.replace(pattern, '$1#$3'))).size;
    const [best] = patterns.toReversed().toSorted((one, other) => seriesBy(one) - seriesBy(other));
    if (best) runningAt.set(shapeOf(first), best);
  }
  return (number) => runningAt.get(shapeOf(number))?.exec(number) ?? null;
}

/** `all` are the numbers of every period: one that was dated elsewhere is not missing. */
export function documentSeries(
  numbers: readonly string[],
  all: readonly string[],
  numberings: readonly Numbering[],
): Series[] {
  const known = [...new Set([...all, ...numbers])];
  const present = numberings.map((numbering) => readingOf(numbering, false));
  const readings = [
    ...present,
    ...numberings.map((numbering) => readingOf(numbering, true)),
    readAlike(known),
  ];
  const place = (number: string): Placed => {
    for (const read of readings) {
      const [, prefix, running, postfix] = read(number) ?? [];
      if (running) return { number, series: `${prefix}#${postfix}`, place: Number(running) };
    }
    return { number, series: number, place: 0 };
  };
  const seriesOf = ({ series }: Placed) => series;
  const everywhere = new Map(groupBy(known.map(place), seriesOf).map((group) => [group[0]!.series, group]));
  // The first one of the present numbering is no slip.
  const isAlone = ({ number, series }: Placed) =>
    everywhere.size > 1 && everywhere.get(series)!.length === 1 && !present.some((read) => read(number));
  return groupBy(numbers.map(place), seriesOf).flatMap((group) => {
    const rows = rowsOf(group, everywhere.get(group[0]!.series)!);
    return isAlone(group[0]!) ? rows.map((row) => ({ ...row, isAlone: true })) : rows;
  });
}

/** `known` are all numbers of the series, `group` those of the period. */
function rowsOf(group: readonly Placed[], known: readonly Placed[]): Series[] {
  const invoices = new Map(groupBy(group, ({ place }) => place).map((same) => [same[0]!.place, same.length]));
  const rows: Series[] = [];
  let missing = 0;
  let gap: Series['gap'];
  let before: Placed | undefined;
  for (const one of known.toSorted((a, b) => a.place - b.place)) {
    const between = before ? Math.max(0, one.place - before.place - 1) : 0;
    if (before && between > WIDE_GAP) gap = [before.number, one.number];
    else missing += between;
    const count = one.place === before?.place ? 0 : (invoices.get(one.place) ?? 0);
    before = one;
    if (!count) continue;
    let row = rows.at(-1);
    if (!row || gap) {
      row = { from: one.number, to: one.number, total: 0, cancelled: 0, ...(row && { gap }) };
      rows.push(row);
      missing = 0;
    }
    row.to = one.number;
    row.cancelled += missing;
    row.total += missing + count;
    missing = 0;
    gap = undefined;
  }
  return rows;
}
