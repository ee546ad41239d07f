/*
 * Draws the funnel button of a column heading and, while `isOpen` is true, mounts the filter
 * popover anchored to it. It keeps no open state itself: a press calls `onToggle`, and the column
 * is shown open once the owner passes a new `isOpen`. The popover receives `onClose`, `onClear`
 * and the filter's fields as its children.
 */
import { ListFilter } from 'lucide-react';
import { useRef, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ColumnFilterPopover } from './ColumnFilterPopover';
import './SheetColumnFilter.css';

interface SheetColumnFilterProps {
  /** The column's heading. */
  label: string;
  isOpen: boolean;
  /** The column is filtered. */
  isActive: boolean;
  onToggle: () => void;
  onClose: () => void;
  onClear: () => void;
  /** What the column is filtered by. */
  children?: ReactNode;
}

/** The funnel of a column heading and the filter that it opens. */
export function SheetColumnFilter({
  label,
  isOpen,
  isActive,
  onToggle,
  onClose,
  onClear,
  children,
}: SheetColumnFilterProps) {
  const { t } = useTranslation();
  // The popover takes this ref as its anchor, so it must stay on the funnel button.
  const button = useRef<HTMLButtonElement>(null);
  // The button holds only an icon, so this text is its accessible name as well as its tooltip.
  const title = t('taskSheet.filterBy', { column: label });
  return (
    <>
      <button
        ref={button}
        type="button"
        className={isActive ? 'sheet-funnel is-active' : 'sheet-funnel'}
        data-tour="tsheet-column-filter"
        title={title}
        aria-label={title}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => onToggle()}
      >
        <ListFilter size={13} strokeWidth={2} aria-hidden />
      </button>
      {isOpen && (
        <ColumnFilterPopover anchor={button} label={label} onClose={onClose} onClear={onClear}>
          {children}
        </ColumnFilterPopover>
      )}
    </>
  );
}
