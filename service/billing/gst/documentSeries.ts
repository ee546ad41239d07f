import { groupBy } from '../../shared/groupBy';
import type { BillingEntityRow } from '../records';

/** What a billing company writes around its running numbers. */
export type Numbering = Pick<BillingEntityRow, 'invoiceNoPrefix' | 'invoiceNoPostfix'>;

export interface IssuedDocument {
  number: string;
  isCancelled?: boolean;
  isOfPeriod: boolean;
  /** Those of other financial years only tell which numbers are not missing. */
  isOfYear: boolean;
}

/** Numbers that follow each other without a gap. */
export interface Series {
  from: string;
  to: string;
  total: number;
  cancelled: number;
  /** The numbers around the gap before it. */
  gap?: [before: string, after: string];
  /** The only number that is written like this. */
  isAlone?: boolean;
}

interface Placed extends IssuedDocument {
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

export function documentSeries(
  documents: readonly IssuedDocument[],
  numberings: readonly Numbering[],
): Series[] {
  const present = numberings.map((numbering) => readingOf(numbering, false));
  const readings = [
    ...present,
    ...numberings.map((numbering) => readingOf(numbering, true)),
    readAlike(documents.map(({ number }) => number)),
  ];
  const place = (document: IssuedDocument): Placed => {
    for (const read of readings) {
      const [, prefix, running, postfix] = read(document.number) ?? [];
      if (running)
        return { ...document, series: `${prefix}#${postfix}`.toUpperCase(), place: Number(running) };
    }
    return { ...document, series: document.number.toUpperCase(), place: 0 };
  };
  const all = groupBy(documents.map(place), ({ series }) => series);
  return all.flatMap((known) => {
    const places = groupBy(known, (one) => one.place);
    const rows = rowsOf(places);
    // The first one of the present numbering is no slip.
    const isAlone =
      all.length > 1 &&
      places.length === 1 &&
      !present.some((read) => known.some(({ number }) => read(number)));
    return isAlone ? rows.map((row) => ({ ...row, isAlone })) : rows;
  });
}

/** From all documents of a series, those with the same number together. */
function rowsOf(places: Placed[][]): Series[] {
  const rows: Series[] = [];
  let gap: Series['gap'];
  let before: Placed | undefined;
  let isInYear = false;
  for (const same of places.toSorted(([a], [b]) => a!.place - b!.place)) {
    const one = same[0]!;
    if (isInYear && one.place > before!.place + 1) gap = [before!.number, one.number];
    before = one;
    const ofYear = same.filter(({ isOfYear }) => isOfYear);
    isInYear ||= ofYear.length > 0;
    const issued = ofYear.filter(({ isCancelled }) => !isCancelled);
    // A number that was used again is not cancelled, and one that was deleted twice is so once.
    const counted = (issued.length ? issued : ofYear.slice(-1)).filter(({ isOfPeriod }) => isOfPeriod);
    if (!counted.length) continue;
    const { number } = counted[0]!;
    let row = rows.at(-1);
    if (!row || gap)
      rows.push((row = { from: number, to: number, total: 0, cancelled: 0, ...(gap && { gap }) }));
    row.to = number;
    row.total += counted.length;
    if (!issued.length) row.cancelled += 1;
    gap = undefined;
  }
  return rows;
}
