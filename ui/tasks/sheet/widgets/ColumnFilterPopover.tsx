import {
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type KeyboardEvent,
  type ReactNode,
  type RefObject,
} from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';

const POPOVER_WIDTH = 244;

interface Props {
  anchor: RefObject<HTMLElement | null>;
  label: string;
  onClose: () => void;
  onClear: () => void;
  children?: ReactNode;
}

/** Where the filter opens below its funnel. */
export const popoverPlace = (funnel: Pick<DOMRect, 'bottom' | 'left'>, windowWidth: number) => ({
  top: funnel.bottom + 6,
  left: Math.max(8, Math.min(funnel.left, windowWidth - POPOVER_WIDTH - 12)),
});

/** The open filter of a column, in a layer above the page. */
export function ColumnFilterPopover({ anchor, label, onClose, onClear, children }: Props) {
  const { t } = useTranslation();
  const panel = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState({ top: 0, left: 0 });
  useOnClickOutside([anchor, panel], onClose);

  useLayoutEffect(() => {
    const box = anchor.current?.getBoundingClientRect();
    if (box) setPlace(popoverPlace(box, window.innerWidth));
  }, [anchor]);

  const closeByKey = useRef<() => void>(undefined);
  useEffect(() => {
    closeByKey.current = () => {
      // The user goes on from the funnel.
      if (panel.current?.contains(document.activeElement)) anchor.current?.focus({ preventScroll: true });
      onClose();
    };
  });
  useEffect(() => {
    const onKeyDown = (event: globalThis.KeyboardEvent) => {
      if (event.key === 'Escape') closeByKey.current?.();
    };
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, []);

  const onKeyDown = (event: KeyboardEvent) => {
    // What is typed here is no key press of the table around the funnel.
    event.stopPropagation();
    if (event.key === 'Escape') closeByKey.current?.();
    if (event.key !== 'Tab') return;
    // The pop-over stands at the end of the document, the funnel does not.
    const stops = [...(panel.current?.querySelectorAll<HTMLElement>('button, input') ?? [])];
    if (document.activeElement !== (event.shiftKey ? stops[0] : stops.at(-1))) return;
    event.preventDefault();
    closeByKey.current?.();
  };

  return createPortal(
    <div
      ref={panel}
      className="sheet-filter"
      role="dialog"
      aria-label={t('taskSheet.filterBy', { column: label })}
      style={{ width: POPOVER_WIDTH, ...place }}
      onKeyDown={onKeyDown}
    >
      <header className="sheet-filter-head">
        <span>{label}</span>
        <button type="button" onClick={() => onClear()}>
          {t('taskSheet.clearFilter')}
        </button>
      </header>
      <div className="sheet-filter-body">{children}</div>
    </div>,
    document.body,
  );
}
