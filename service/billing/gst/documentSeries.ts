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
}

function split(number: string, numberings: readonly Numbering[]) {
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

/** `all` are the firm's numbers of every period: one that was dated elsewhere is not missing. */
export function documentSeries(
  numbers: readonly string[],
  all: readonly string[],
  numberings: readonly Numbering[],
): Series[] {
  const everywhere = new Map(
    groupBy(
      all.map((number) => split(number, numberings)),
      ({ series }) => series,
    ).map((group) => [group[0]!.series, group]),
  );
  return groupBy(
    numbers.map((number) => split(number, numberings)),
    ({ series }) => series,
  ).map((group) => {
    const ordered = group.toSorted((a, b) => a.place - b.place);
    const [first, last] = [ordered[0]!, ordered.at(-1)!];
    const known = new Set(
      (everywhere.get(first.series) ?? group)
        .map(({ place }) => place)
        .filter((place) => place >= first.place && place <= last.place),
    );
    const cancelled = last.place - first.place + 1 - known.size;
    return { from: first.number, to: last.number, total: group.length + cancelled, cancelled };
  });
}
