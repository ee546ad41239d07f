/*
 * Draws the filter pills, the tag pill, the period and the button that clears them. It keeps no
 * state of its own: values, chosen tags and the name of the open pill come in as props, and
 * choices go back through callbacks. Since one `openPill` name serves the whole row, no two
 * differently named pills are open at once. The options of the pills come from the lookups in the
 * context.
 */
import { X } from 'lucide-react';
import { useMemo } from 'react';
import { DatePeriodSelector } from '@/core/controls/fields/DatePeriodSelector';
import type { FilterValues } from '@/core/state/GlobalContext';
import { headerFilters } from '@/core/tables/taskBoardTables';
import type { TaskTag } from '@/core/types/taskTag';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { FilterPill } from '@/core/sheet/filters/FilterPill';
import { TaskTagFilterPill } from '@/tasks/tags/TaskTagFilterPill';
import { filterChoices, isAnyFilterSet } from './filterChoices';
import { togglePill, type OpenPill } from './openPill';
import './FilterRow.css';

export interface FilterRowProps extends OpenPill {
  filterCurrentValues: FilterValues;
  /** The name "Reset" asks the owner to reset its filters. */
  onFilterChange: (name: string, value: string | number) => void;
  /**
   * Called only with a range; when the selector reports none, the owner hears nothing.
   */
  onDateRangeChange: (start: Date, end: Date) => void;
  allTags?: readonly TaskTag[];
  selectedTagIds?: ReadonlySet<number>;
  onTagToggle: (id: number) => void;
  onTagFilterClear: () => void;
}

/**
 * A constant default, so that leaving out the prop gives the same set at each render.
 */
const NO_TAGS: ReadonlySet<number> = new Set();

export function FilterRow({
  filterCurrentValues: values,
  onFilterChange,
  onDateRangeChange,
  allTags = [],
  selectedTagIds = NO_TAGS,
  onTagToggle,
  onTagFilterClear,
  openPill,
  setOpenPill,
}: FilterRowProps) {
  const lookups = useTaskLookups();
  const { StartDate, EndDate } = values;
  // Its calendar is too dear to be drawn with every key of the search.
  const period = useMemo(
    () => (
      <DatePeriodSelector
        dateRange={StartDate && EndDate ? [StartDate, EndDate] : null}
        placement="bottomStart"
        onDateChange={(range) => range && onDateRangeChange(range[0], range[1])}
      />
    ),
    [StartDate, EndDate, onDateRangeChange],
  );
  // The tag pill uses this too, under the name "tags", so no entry of `filterChoices` may bear
  // that name.
  const toggle = (name: string) => setOpenPill(togglePill(name));

  return (
    <div className="board-filter-row">
      <span className="board-filter-row-label">Filter</span>
      {filterChoices.map(({ name, label, fallback, optionsOf }) => {
        // Kept beside `chosen` because the two answer different questions: `active` goes by the
        // raw value, where 0, an empty text and undefined all mean unset.
        const value = values[name];
        // An unset filter is "all"; the empty text of a start value chooses nothing.
        const chosen = value ?? 0;
        // With a value of 5 the pill shows the label of option 5, or `fallback` as long as the
        // lookups hold no such option.
        const options = optionsOf(lookups);
        // Only the open pill gets copies of its options with `selected` set. The closed ones get
        // the plain list, which saves copying every list at each render.
        return (
          <FilterPill
            key={name}
            label={label}
            displayValue={options.find((option) => option.value === chosen)?.label ?? fallback}
            active={Boolean(value)}
            options={
              openPill === name
                ? options.map((option) => ({ ...option, selected: option.value === chosen }))
                : options
            }
            isOpen={openPill === name}
            onToggle={() => toggle(name)}
            onSelect={(option) => {
              // A choice ends the selection: the value is reported, then `undefined` leaves no
              // pill open.
              onFilterChange(name, option.value);
              setOpenPill(undefined);
            }}
          />
        );
      })}
      <TaskTagFilterPill
        allTags={allTags}
        selectedTagIds={selectedTagIds}
        isOpen={openPill === 'tags'}
        onToggleOpen={() => toggle('tags')}
        onToggleTag={onTagToggle}
        onClear={onTagFilterClear}
      />
      <div className="board-filter-period">{period}</div>
      {(isAnyFilterSet(values) || selectedTagIds.size > 0) && (
        <button
          type="button"
          className="board-filter-clear"
          onClick={() => {
            // The tags are not part of the filter values, so the reset alone would leave them
            // chosen; both calls are needed.
            onFilterChange(headerFilters.Reset, '');
            onTagFilterClear();
          }}
        >
          <X size={14} aria-hidden /> Clear all
        </button>
      )}
    </div>
  );
}
