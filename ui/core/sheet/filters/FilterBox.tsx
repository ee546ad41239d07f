import type { KeyboardEvent, ReactNode, RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { standBeside } from '@/core/controls/standBeside';
import { useAnchored } from '@/core/hooks/useAnchored';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import './FilterBox.css';

const FILTER_BOX_WIDTH = 244;

interface Props {
  id?: string;
  ref: RefObject<HTMLDivElement | null>;
  /** What opened the box; a press on it is not one outside. */
  trigger: RefObject<HTMLElement | null>;
  gap?: number;
  label: string;
  ariaLabel?: string;
  onClose: () => void;
  /** Closes by keyboard: the user goes on from the trigger. */
  onLeave: () => void;
  onClear: () => void;
  onKeyDown?: (event: KeyboardEvent) => void;
  children?: ReactNode;
}

/** The open filter of a column, in a layer above the page. */
export function FilterBox({
  id,
  ref,
  trigger,
  gap,
  label,
  ariaLabel = label,
  onClose,
  onLeave,
  onClear,
  onKeyDown,
  children,
}: Props) {
  const { t } = useTranslation();
  useOnClickOutside([trigger, ref], onClose);
  useAnchored(() => standBeside(ref.current, trigger.current, { gap, edge: 12 }));

  const leaveByKey = (event: KeyboardEvent) => {
    onKeyDown?.(event);
    const stops = [...(ref.current?.querySelectorAll<HTMLElement>('button, input') ?? [])];
    const isAtEnd = event.target === (event.shiftKey ? stops[0] : stops.at(-1));
    if (event.key !== 'Escape' && !(event.key === 'Tab' && isAtEnd)) return;
    // The box stands at the end of the page, its trigger does not.
    event.preventDefault();
    onLeave();
  };

  return createPortal(
    <div
      ref={ref}
      id={id}
      className="filter-box"
      role="dialog"
      aria-label={ariaLabel}
      style={{ width: FILTER_BOX_WIDTH }}
      onKeyDown={leaveByKey}
    >
      <header className="filter-box-head">
        <span>{label}</span>
        <button type="button" onClick={() => onClear()}>
          {t('taskSheet.clearFilter')}
        </button>
      </header>
      <div className="filter-box-body">{children}</div>
    </div>,
    document.body,
  );
}
