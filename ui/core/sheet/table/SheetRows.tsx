import { Fragment, useCallback, useMemo, useState, type ReactNode, type RefObject } from 'react';
import { toggled } from '@/core/state/toggled';
import { useLinesInSight } from '@/core/hooks/useLinesInSight';
import type { SheetBand } from './sheetBands';
import { SheetGroupRow } from './SheetGroupRow';
import './sheet.css';

/** Heights of a row and a band, the same in the styles. */
const ROW_HEIGHT = 38;
const BAND_HEIGHT = 34;
const usualLayout = { around: 280, headings: 40, spare: 8 };

type Line<T> = { row: T; band?: undefined } | { row?: undefined; band: SheetBand<T>; isCollapsed: boolean };

/** Goes to the element of the kept row. */
export type MeasureRow = (row: HTMLTableRowElement | null) => void | (() => void);

export interface SheetRowsProps<T> {
  /** The box in which the table scrolls. */
  scroller: RefObject<HTMLElement | null>;
  /** Stands for how the rows were chosen and ordered; another one is another choice, read from its top. */
  choice: object;
  rows: readonly T[];
  /** The same rows in bands. */
  bands?: readonly SheetBand<T>[];
  keyOf: (row: T) => string | number;
  /** Must give a memoised row of `rowHeight`. */
  renderRow: (row: T, place: number, measure: MeasureRow) => ReactNode;
  columnCount: number;
  /** Another height than 38 also stands in the styles, as `--sheet-row`. */
  rowHeight?: number;
  /** Where rows differ: the height of the row at this place, if it is another; a new function measures anew. */
  heightAt?: (place: number) => number | undefined;
  /** This row is drawn even out of sight, and may be higher than others. */
  keptKey?: string | number;
  layout?: Parameters<typeof useLinesInSight>[3];
  /** Stands in the table when there are no rows. */
  empty?: ReactNode;
}

/** The body of a sheet: of all its rows those in sight, with empty rows as high as what is left out. */
export function SheetRows<T>({
  scroller,
  choice,
  rows,
  bands,
  keyOf,
  renderRow,
  columnCount,
  rowHeight = ROW_HEIGHT,
  heightAt,
  keptKey,
  layout = usualLayout,
  empty,
}: SheetRowsProps<T>) {
  const [collapsed, setCollapsed] = useState<ReadonlySet<string>>(new Set());
  const toggleBand = (key: string) => setCollapsed((old) => toggled(old, key));

  /** Only bands need a list of their own: over thousands of rows it would cost time with every key of a search. */
  const lines = useMemo(
    () =>
      bands?.flatMap((band): Line<T>[] => {
        const isCollapsed = collapsed.has(band.key);
        const rowsOfBand = isCollapsed ? [] : band.rows.map((row): Line<T> => ({ row }));
        return [{ band, isCollapsed }, ...rowsOfBand];
      }),
    [bands, collapsed],
  );
  const count = lines?.length ?? rows.length;
  const lineAt = (place: number): Line<T> | undefined =>
    lines ? lines[place] : place < count ? { row: rows[place] as T } : undefined;

  const kept = useMemo(() => {
    if (keptKey === undefined) return -1;
    const isKept = (row: T) => keyOf(row) === keptKey;
    return lines ? lines.findIndex(({ band, row }) => !band && isKept(row)) : rows.findIndex(isKept);
  }, [lines, rows, keptKey, keyOf]);
  const [keptHeight, setKeptHeight] = useState(rowHeight);
  const measure = useCallback<MeasureRow>((row) => {
    if (!row || !window.ResizeObserver) return undefined;
    const observer = new ResizeObserver(() => setKeptHeight(row.offsetHeight));
    observer.observe(row);
    return () => observer.disconnect();
  }, []);
  const tops = useMemo(() => {
    let top = 0;
    const all = Array.from({ length: count }, (_, place) => {
      const start = top;
      top +=
        place === kept ? keptHeight : lines?.[place]?.band ? BAND_HEIGHT : (heightAt?.(place) ?? rowHeight);
      return start;
    });
    return [...all, top];
  }, [lines, count, kept, keptHeight, rowHeight, heightAt]);

  const { first, end } = useLinesInSight(scroller, tops, choice, layout);
  if (count === 0) return empty;
  const places = Array.from({ length: end - first }, (_, i) => first + i);
  if (kept >= end) places.push(kept);
  else if (kept >= 0 && kept < first) places.unshift(kept);

  const gap = (from: number, to: number) => {
    const height = (tops[to] ?? 0) - (tops[from] ?? 0);
    return (
      height > 0 && (
        <tr className="sheet-gap" aria-hidden style={{ height }}>
          <td colSpan={columnCount} />
        </tr>
      )
    );
  };
  return (
    <>
      {places.map((place, at) => {
        const line = lineAt(place);
        if (!line) return null;
        return (
          <Fragment key={line.band ? `band ${line.band.key}` : keyOf(line.row)}>
            {gap((places[at - 1] ?? -1) + 1, place)}
            {line.band ? (
              <SheetGroupRow
                label={line.band.label}
                color={line.band.color}
                meta={line.band.meta}
                count={line.band.rows.length}
                isCollapsed={line.isCollapsed}
                onToggle={() => toggleBand(line.band.key)}
                colSpan={columnCount}
              />
            ) : (
              renderRow(line.row, place, measure)
            )}
          </Fragment>
        );
      })}
      {gap((places.at(-1) ?? -1) + 1, count)}
    </>
  );
}
