import { useRef, useState, type KeyboardEvent, type MouseEvent } from 'react';
import { pillColour } from '@/core/controls/display/Pill';
import { StatusMenu } from './StatusMenu';
import { FALLBACK_COLOR, type StatusOption } from './statusOption';
import './SheetStatusPill.css';

export interface SheetStatusPillProps<Id extends number | string> {
  /** Read when the pill is drawn first. A pill that has to show another status needs another `key`. */
  statusId?: Id;
  statusOptions: readonly StatusOption<Id>[];
  onStatusChange?: (id: Id) => void;
  readOnly?: boolean;
  /** What the status is of, such as a column and the name of a row. */
  ariaLabel?: string;
  /** The choice is being saved: it stays on the pill, which can't be opened meanwhile. */
  isBusy?: boolean;
  /** Shown while the status is not among the options. */
  fallbackLabel?: string;
}

/** A status in its colour; a press opens the statuses to choose from. */
export function SheetStatusPill<Id extends number | string>({
  statusId,
  statusOptions,
  onStatusChange,
  readOnly = false,
  ariaLabel,
  isBusy = false,
  fallbackLabel,
}: SheetStatusPillProps<Id>) {
  const [currentId, setCurrentId] = useState(statusId);
  const [isOpen, setOpen] = useState(false);
  const pill = useRef<HTMLButtonElement>(null);

  const shownId = readOnly ? statusId : currentId;
  const option = statusOptions.find(({ id }) => id === shownId);
  const color = option?.colorCode || FALLBACK_COLOR;
  const label = option?.name || fallbackLabel || '—';
  const style = pillColour(color);
  if (readOnly) {
    return (
      <span className="pill has-dot sheet-status" style={style}>
        {label}
      </span>
    );
  }

  const toggle = (event: MouseEvent) => {
    if (event.button !== 0) return;
    // The row and other open menus must not take the press for theirs.
    event.stopPropagation();
    if (!isBusy) setOpen(!isOpen);
  };
  const openByKey = (event: KeyboardEvent) => {
    if (isOpen || isBusy || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    setOpen(true);
  };
  const choose = (id: Id) => {
    setOpen(false);
    setCurrentId(id);
    onStatusChange?.(id);
  };
  return (
    <>
      <button
        ref={pill}
        type="button"
        className="pill has-dot sheet-status is-editable"
        style={style}
        title={label}
        role="combobox"
        aria-label={ariaLabel}
        aria-expanded={isOpen}
        aria-disabled={isBusy}
        onMouseDown={toggle}
        onKeyDown={openByKey}
      >
        {label}
      </button>
      {isOpen && (
        <StatusMenu
          anchor={pill}
          options={statusOptions}
          currentId={currentId}
          onChoose={choose}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
