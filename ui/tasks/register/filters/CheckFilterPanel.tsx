/*
 * Draws a filter's check list at the end of the document body and handles the keys that lead out
 * of it. What is chosen and whether the panel is open stay with the caller, which is told through
 * the callbacks.
 */
import type { CSSProperties, KeyboardEvent, RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { FilterCheckList, type FilterCheckListProps } from '@/tasks/sheet/widgets/FilterCheckList';
import '@/tasks/sheet/widgets/TaskSheetColumnFilter.css';

export const PANEL_WIDTH = 244;

interface Props {
  id: string;
  ref: RefObject<HTMLDivElement | null>;
  trigger: RefObject<HTMLElement | null>;
  place: CSSProperties;
  label: string;
  onClose: () => void;
  /** Closes by keyboard. */
  onLeave: () => void;
  onClear: () => void;
  /** Back up into the search box. */
  onBack: () => void;
  list: FilterCheckListProps<number>;
}

/** The open list of a check filter, in a layer above the page. */
export function CheckFilterPanel({
  id,
  ref,
  trigger,
  place,
  label,
  onClose,
  onLeave,
  onClear,
  onBack,
  list,
}: Props) {
  const { t } = useTranslation();
  // The trigger counts as inside, since the panel is not its child in the page and a press on it
  // would otherwise close the list.
  useOnClickOutside([trigger, ref], onClose);

  const onKeyDown = (event: KeyboardEvent) => {
    // Read anew at each key, because the list can show other entries by then.
    const stops = [...(ref.current?.querySelectorAll<HTMLElement>('button, input') ?? [])];
    // Tab leaves from the last stop and Shift+Tab from the first; between them the browser moves
    // the focus as usual.
    const isAtEnd = event.target === (event.shiftKey ? stops[0] : stops.at(-1));
    if (event.key === 'Escape' || (event.key === 'Tab' && isAtEnd)) {
      // The list stands at the end of the page, its filter does not.
      event.preventDefault();
      onLeave();
    } else if (event.key === 'ArrowUp' && event.target === ref.current?.querySelector('input')) onBack();
  };

  return createPortal(
    <div
      ref={ref}
      id={id}
      className="sheet-filter"
      role="dialog"
      aria-label={label}
      style={{ width: PANEL_WIDTH, ...place }}
      onKeyDown={onKeyDown}
    >
      <header className="sheet-filter-head">
        <span>{label}</span>
        <button type="button" onClick={() => onClear()}>
          {t('taskSheet.clearFilter')}
        </button>
      </header>
      <div className="sheet-filter-body">
        <FilterCheckList {...list} />
      </div>
    </div>,
    document.body,
  );
}
