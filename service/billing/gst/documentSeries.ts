import type { BillingEntityRow } from '../records';
import { groupBy } from './sums';

/** What a billing company writes around its running numbers. */
type Numbering = Pick<BillingEntityRow, 'invoiceNoPrefix' | 'invoiceNoPostfix'>;

/** Numbers that follow each other. */
export interface Series {
  from: string;
  to: string;
  total: number;
  /** Numbers in between that no invoice has: those were deleted. */
  cancelled: number;
  /** The numbers around the gap that parts it from the row before. */
  gap?: [before: string, after: string];
}

/** So many numbers in a row are not deleted invoices: the next one was mistyped, or a new count begun. */
const WIDE_GAP = 50;

interface Placed {
  number: string;
  series: string;
  place: number;
}

function split(number: string, numberings: readonly Numbering[]): Placed {
  for (const { invoiceNoPrefix, invoiceNoPostfix } of numberings) {
    const [prefix, postfix] = [invoiceNoPrefix ?? '', invoiceNoPostfix ?? ''];
    const running = number.slice(prefix.length, number.length - postfix.length);
    if (number === prefix + running + postfix && /^\d{1,12}$/.test(running))
      return { number, series: `${prefix}#${postfix}`, place: Number(running) };
  }
  const parts = /^(.*?)(\d{1,12})(\D*)$/.exec(number);
  return parts
    ? { number, series: `${parts[1]}#${parts[3]}`, place: Number(parts[2]) }
    : { number, series: number, place: 0 };
}

/** `all` are the numbers of every period: one that was dated elsewhere is not missing. */
export function documentSeries(
  numbers: readonly string[],
  all: readonly string[],
  numberings: readonly Numbering[],
): Series[] {
  const placed = (some: readonly string[]) => some.map((number) => split(number, numberings));
  const seriesOf = ({ series }: Placed) => series;
  const everywhere = new Map(
    groupBy(placed([...all, ...numbers]), seriesOf).map((group) => [group[0]!.series, group]),
  );
  return groupBy(placed(numbers), seriesOf).flatMap((group) =>
    rowsOf(group, everywhere.get(group[0]!.series)!),
  );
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
