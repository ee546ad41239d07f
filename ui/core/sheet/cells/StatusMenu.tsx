import { useEffect, useLayoutEffect, useRef, useState, type CSSProperties, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { statusMenuPlace } from './statusMenuPlace';
import { FALLBACK_COLOR, type StatusOption } from './statusOption';

interface Props<Id extends number | string> {
  anchor: RefObject<HTMLElement | null>;
  options: readonly StatusOption<Id>[];
  currentId?: Id;
  onChoose: (id: Id) => void;
  onClose: () => void;
}

/** The open menu of a status pill, in a layer above the page so that no scrolling table clips it. */
export function StatusMenu<Id extends number | string>({
  anchor,
  options,
  currentId,
  onChoose,
  onClose,
}: Props<Id>) {
  const menu = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState<CSSProperties>();
  const close = useRef(onClose);
  useEffect(() => {
    close.current = onClose;
  });
  useOnClickOutside([anchor, menu], onClose);

  useLayoutEffect(() => {
    const box = anchor.current?.getBoundingClientRect();
    if (box) setPlace(statusMenuPlace(box, window.innerWidth, window.innerHeight));
  }, [anchor]);

  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      // The key is used up: a dialog around the table stays open.
      event.stopPropagation();
      close.current();
    };
    const onScroll = (event: Event) => {
      if (!(event.target instanceof Node && menu.current?.contains(event.target))) close.current();
    };
    document.addEventListener('keydown', onKeyDown, true);
    window.addEventListener('scroll', onScroll, true);
    return () => {
      document.removeEventListener('keydown', onKeyDown, true);
      window.removeEventListener('scroll', onScroll, true);
    };
  }, []);

  return createPortal(
    <div ref={menu} className="sheet-status-menu" role="listbox" style={place ?? { visibility: 'hidden' }}>
      {options.map(({ id, name, colorCode }) => (
        <div
          key={id}
          role="option"
          aria-selected={id === currentId}
          className={id === currentId ? 'sheet-status-option is-current' : 'sheet-status-option'}
          onMouseDown={(event) => {
            event.preventDefault();
            event.stopPropagation();
            if (event.button === 0) onChoose(id);
          }}
        >
          <span className="sheet-status-dot" style={{ backgroundColor: colorCode || FALLBACK_COLOR }} />
          <span className="sheet-status-label">{name}</span>
        </div>
      ))}
    </div>,
    document.body,
  );
}
