/*
 * Sums up the board in one line: the counts, two quick filters, the applied filters as chips, and
 * the button for the filter row. It holds no state; numbers and flags come in as props, and each
 * press is passed up for the owner to act on.
 */
import { ChevronDown, Search } from 'lucide-react';
import { isolated } from '@/catalogue/isolated';
import type { SummaryChip } from '../kanban/summaryChips';
import { FilterPanelHelp } from './FilterPanelHelp';
import '@/core/board/SummaryBar.css';

/**
 * An undefined count means "not known" and can hide its part of the bar, while 0 is a real result
 * and is shown.
 */
export interface SummaryBarProps {
  filteredCount?: number;
  totalCount?: number;
  chips?: readonly SummaryChip[];
  dueTodayCount?: number;
  overdueCount?: number;
  dueTodayChecked?: boolean;
  overdueChecked?: boolean;
  /**
   * Gets the wanted state: a press while the filter is on passes false.
   */
  onDueTodayChange: (on: boolean) => void;
  onOverdueChange: (on: boolean) => void;
}

/**
 * Adds what the toggle button needs. The filter row is drawn outside this component, so its
 * visibility is held by the owner.
 */
interface Props extends SummaryBarProps {
  isFilterRowShown: boolean;
  toggleFilterRow: () => void;
}

interface QuickFilterProps {
  label: string;
  count?: number;
  isOn: boolean;
  onChange: (on: boolean) => void;
}

function QuickFilter({ label, count, isOn, onChange }: QuickFilterProps) {
  // Tested against undefined and not for being falsy, so the button stays at a count of 0 and a
  // filter that is on can still be switched off.
  if (count === undefined) return null;
  return (
    <button
      type="button"
      className={isOn ? 'board-quick-filter is-active' : 'board-quick-filter'}
      aria-pressed={isOn}
      onClick={() => onChange(!isOn)}
    >
      {label}: <b>{count}</b>
    </button>
  );
}

/** What the board shows, and why. */
export function SummaryBar({
  filteredCount,
  totalCount,
  chips = [],
  dueTodayCount,
  overdueCount,
  dueTodayChecked = false,
  overdueChecked = false,
  onDueTodayChange,
  onOverdueChange,
  isFilterRowShown,
  toggleFilterRow,
}: Props) {
  // Names what a press will do, not the present state; that is told by `aria-expanded`.
  const toggleLabel = isFilterRowShown ? 'Hide filters' : 'Show filters';
  // Labels of chips can repeat, as with several tags, so the position is part of the key: tags at
  // positions 3 and 4 get `Tag-3` and `Tag-4`.
  return (
    <div className="board-summary">
      <Search size={14} aria-hidden />
      {(filteredCount !== undefined || totalCount !== undefined) && (
        <span className="board-summary-counts">
          Showing <b>{filteredCount ?? 0}</b> of <b>{totalCount ?? 0}</b> tasks
        </span>
      )}
      {(dueTodayCount !== undefined || overdueCount !== undefined) && (
        <span className="board-summary-dot" aria-hidden />
      )}
      <QuickFilter
        label="Due Today"
        count={dueTodayCount}
        isOn={dueTodayChecked}
        onChange={onDueTodayChange}
      />
      <QuickFilter label="Overdue" count={overdueCount} isOn={overdueChecked} onChange={onOverdueChange} />
      {chips.length > 0 && <span className="board-summary-dot" aria-hidden />}
      {chips.map(({ label, value }, i) => (
        <span key={`${label}-${i}`} className="board-summary-chip" title={`${label}: ${value}`}>
          {label}: <b>{isolated(value)}</b>
        </span>
      ))}
      <div className="board-summary-end">
        <button
          type="button"
          className="button button-outline-primary board-filter-toggle"
          title={toggleLabel}
          aria-expanded={isFilterRowShown}
          onClick={toggleFilterRow}
        >
          {toggleLabel}
          <ChevronDown size={14} aria-hidden />
        </button>
        <FilterPanelHelp />
      </div>
    </div>
  );
}
