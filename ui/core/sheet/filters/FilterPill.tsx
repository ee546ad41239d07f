import { useTranslation } from 'react-i18next';
import { Check, Search, X } from 'lucide-react';
import { useMemo, useRef, useState } from 'react';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { matchingOptions } from '@/core/text/matchesText';
import { PillFrame } from './PillFrame';

const ROW = 32;
/** Most of the list that can be seen at once. */
const TALLEST = 480;

interface FilterPillOption<V extends number | string = number | string> {
  value: V;
  label: string;
  selected?: boolean;
}

interface FilterPillProps<V extends number | string> {
  label: string;
  /** The current choice in the owner's words. */
  displayValue: string;
  /** Another choice than the default is in force. */
  active: boolean;
  options: readonly FilterPillOption<V>[];
  isOpen: boolean;
  /** Asks the owner to open or close the list. */
  onToggle: () => void;
  /** The owner applies the choice and closes the list. */
  onSelect: (option: FilterPillOption<V>) => void;
}

/** A filter with one choice; its owner keeps the choice and which pill is open. */
export function FilterPill<V extends number | string>(props: FilterPillProps<V>) {
  const { label, displayValue, active, isOpen, onToggle } = props;
  return (
    <PillFrame label={label} value={displayValue} isActive={active} isOpen={isOpen} onToggle={onToggle}>
      <FilterPillList {...props} />
    </PillFrame>
  );
}

/** The open list. Its search starts empty each time; of long lists only the rows in sight are drawn. */
function FilterPillList<V extends number | string>({ options, onSelect }: FilterPillProps<V>) {
  const { t } = useTranslation();
  const [search, setSearch] = useState('');
  const box = useRef<HTMLInputElement>(null);

  // Blanks at the ends count, unless there is nothing else.
  const found = useMemo(() => matchingOptions(options, search.trim() && search), [options, search]);
  const { visible, above, total, onScroll } = useItemsInSight(found, ROW, { tallest: TALLEST });
  return (
    <>
      <div className="filter-pill-search">
        <Search size={14} aria-hidden />
        <input
          ref={box}
          value={search}
          placeholder="Search…"
          aria-label="Search…"
          autoComplete="off"
          autoFocus
          onChange={(event) => setSearch(event.target.value)}
        />
        {search && (
          <button
            type="button"
            tabIndex={-1}
            aria-label={t('taskSheet.clearFilter')}
            onClick={() => {
              setSearch('');
              box.current?.focus();
            }}
          >
            <X size={13} aria-hidden />
          </button>
        )}
      </div>
      {found.length === 0 ? (
        <p className="filter-pill-none">No results</p>
      ) : (
        <div className="filter-pill-options" tabIndex={-1} onScroll={onScroll}>
          <div style={{ height: total, paddingTop: above }}>
            {visible.map((option) => (
              <button
                key={option.value}
                type="button"
                className={option.selected ? 'filter-pill-option is-selected' : 'filter-pill-option'}
                aria-pressed={Boolean(option.selected)}
                title={option.label}
                onClick={() => onSelect(option)}
              >
                <span>{option.label}</span>
                {option.selected && <Check size={14} aria-hidden />}
              </button>
            ))}
          </div>
        </div>
      )}
    </>
  );
}
