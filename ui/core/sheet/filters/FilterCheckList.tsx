/*
 * Shows options as tick boxes, narrowed by a search, with one box on top that ticks or unticks
 * whatever the search leaves. The ticked values belong to the caller and come back through
 * `onChange` as a new array; only the component's own search text is state here. Options pass from
 * the search to `useItemsInSight`, which picks the rows to draw, while the counts for the top box
 * use all matches, drawn or not.
 */
import { useId, useMemo, useRef, useState, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { matchingOptions } from '@/core/text/matchesText';
import './FilterCheckList.css';

/** Of an option whose colour is empty. */
export const DEFAULT_DOT = '#cbd5e1';
/**
 * Row height in pixels. The list's greatest height and the reckoning of which rows are in sight
 * both rest on it, so it has to agree with the style sheet.
 */
const ROW = 30;
/** Rows that fit into the list, which scrolls beyond them. */
const ROWS = 8;

export interface CheckListOption<V extends number | string = number | string> {
  /**
   * Serves as React key and as part of the box's id, so it must be unique within the list.
   */
  value: V;
  label: string;
  /** Present, even empty: the option has a colour dot. */
  color?: string | null;
}

interface FilterCheckListProps<V extends number | string> {
  idPrefix: string;
  options: readonly CheckListOption<V>[];
  values: readonly V[];
  /** Receives the whole new list. */
  onChange: (values: V[]) => void;
  searchable?: boolean;
  /** The caller's own search text, in place of the search box. */
  query?: string;
}

/** The tick boxes of a column filter; of thousands of options only those in sight are drawn. */
export function FilterCheckList<V extends number | string>({
  idPrefix,
  options,
  values,
  onChange,
  searchable = true,
  query,
}: FilterCheckListProps<V>) {
  const { t } = useTranslation();
  const hintId = useId();
  const box = useRef<HTMLDivElement>(null);
  const [ownSearch, setOwnSearch] = useState('');

  // A `query` from the caller wins even when it is empty, and the own search box is drawn only
  // while `query` is undefined.
  const asked = (query ?? ownSearch).trim();
  const shown = useMemo(() => matchingOptions(options, asked), [options, asked]);
  const { visible, above, total, onScroll } = useItemsInSight(shown, ROW, { tallest: 2 * ROWS * ROW });
  const chosen = useMemo(() => new Set(values), [values]);
  // Counts only options that match the search; ticked values hidden by it do not affect the top
  // box.
  const ticked = shown.reduce((count, { value }) => count + Number(chosen.has(value)), 0);
  const allTicked = shown.length > 0 && ticked === shown.length;

  // Values outside the search are kept. With 1 and 9 ticked and a search showing 1 and 2, the
  // first click gives 1, 9, 2 and the next one leaves 9. The Set keeps 1 from being entered twice.
  const toggleAll = () => {
    const ofShown = new Set(shown.map(({ value }) => value));
    onChange(
      allTicked ? values.filter((value) => !ofShown.has(value)) : [...new Set([...values, ...ofShown])],
    );
  };
  const toggle = (value: V) =>
    onChange(chosen.has(value) ? values.filter((other) => other !== value) : [...values, value]);

  /** The arrows walk from the search box through the tick boxes. */
  const moveByKey = (event: KeyboardEvent) => {
    // Other keys give undefined and keep their usual effect, such as typing or ticking with the
    // space bar.
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const stops = [...(box.current?.querySelectorAll<HTMLElement>('input') ?? [])];
    // Past either end there is no element and the focus stays. If no input has the focus,
    // `indexOf` gives -1, so ArrowDown goes to the first one and ArrowUp does nothing.
    stops[stops.indexOf(document.activeElement as HTMLElement) + step]?.focus();
  };

  return (
    <div ref={box} className="filter-check-list" onKeyDown={moveByKey}>
      {query === undefined && searchable && (
        <input
          id={`${idPrefix}-search`}
          name={`${idPrefix}-search`}
          className="form-control filter-check-search"
          placeholder={t('taskSheet.filterSearchPlaceholder')}
          aria-label={t('taskSheet.filterSearchPlaceholder')}
          aria-controls={hintId}
          autoComplete="off"
          autoFocus
          value={ownSearch}
          onChange={(event) => setOwnSearch(event.target.value)}
        />
      )}
      {shown.length === 0 ? (
        <p className="filter-check-empty" id={hintId} role="status">
          {t('taskSheet.filterNoMatches')}
        </p>
      ) : (
        <div id={hintId}>
          <label className="filter-check filter-check-all">
            <input
              id={`${idPrefix}-cb-all`}
              type="checkbox"
              ref={(all) => {
                // HTML has no attribute for the half-ticked state, so it is set on the element.
                // The inline ref is a new function on each render and therefore runs each time: 2
                // of 3 ticked shows the dash, 0 or 3 does not.
                if (all) all.indeterminate = ticked > 0 && !allTicked;
              }}
              checked={allTicked}
              onChange={toggleAll}
            />
            {t('taskSheet.filterSelectAll')}
          </label>
          <div
            className="filter-check-rows"
            style={{ maxHeight: ROWS * ROW }}
            tabIndex={-1}
            onScroll={onScroll}
          >
            <div style={{ height: total, paddingTop: above }}>
              {visible.map(({ value, label, ...option }) => (
                <label key={value} className="filter-check" title={label}>
                  <input
                    id={`${idPrefix}-cb-${value}`}
                    type="checkbox"
                    checked={chosen.has(value)}
                    onChange={() => toggle(value)}
                  />
                  {'color' in option && (
                    <span className="filter-check-dot" style={{ background: option.color || DEFAULT_DOT }} />
                  )}
                  <span className="filter-check-label">{label}</span>
                </label>
              ))}
            </div>
          </div>
        </div>
      )}
    </div>
  );
}
