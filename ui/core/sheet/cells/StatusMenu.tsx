import { useEffect, useEffectEvent, useId, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { pillColour } from '@/core/controls/display/Pill';
import { standBeside } from '@/core/controls/standBeside';
import { useCloseWhenMoved } from '@/core/hooks/useCloseWhenMoved';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { findByStart } from './findByStart';
import { FALLBACK_COLOR, type StatusOption } from './statusOption';

const MENU_WIDTH = 176;
const MENU_GAP = 4;
const MENU_MAX_HEIGHT = 260;
const MENU_MIN_HEIGHT = 120;
/** Letters with less time between them are one search. */
const PAUSE_MS = 500;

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
  const id = useId();
  const menu = useRef<HTMLDivElement>(null);
  /** Place of the highlighted option. */
  const [active, setActive] = useState(() =>
    Math.max(
      options.findIndex(({ id }) => id === currentId),
      0,
    ),
  );
  /** Enter takes only what was gone to: a second one right after the first, or after other words, changes nothing. */
  const isMeant = useRef(false);
  const goTo = (place: number | undefined) => {
    isMeant.current = place !== undefined;
    setActive(place ?? active);
  };
  const search = useRef({ text: '', at: -PAUSE_MS });
  useOnClickOutside([anchor, menu], onClose);
  useCloseWhenMoved(anchor, onClose);

  useLayoutEffect(() => {
    const place = { gap: MENU_GAP, tallest: MENU_MAX_HEIGHT, least: MENU_MIN_HEIGHT };
    standBeside(menu.current, anchor.current, place);
  }, [anchor]);

  // The focus stays on the pill, which tells where in the menu the keyboard is.
  useLayoutEffect(() => {
    const pill = anchor.current;
    const option = document.getElementById(`${id}-${active}`);
    option?.scrollIntoView?.({ block: 'nearest' });
    pill?.setAttribute('aria-controls', id);
    pill?.setAttribute('aria-activedescendant', `${id}-${active}`);
    return () => {
      pill?.removeAttribute('aria-controls');
      pill?.removeAttribute('aria-activedescendant');
    };
  }, [anchor, id, active]);

  const onKey = useEffectEvent((event: KeyboardEvent) => {
    const { key } = event;
    const count = options.length;
    const isLetter = key.length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey;
    if (key === 'Tab') {
      onClose();
      return;
    }
    if (key === 'Escape') onClose();
    else if (key === 'ArrowDown') goTo((active + 1) % count);
    else if (key === 'ArrowUp') goTo((active + count - 1) % count);
    else if (key === 'Enter') {
      const option = options[active];
      if (option && isMeant.current) onChoose(option.id);
      else onClose();
    } else if (isLetter) {
      const { text, at } = search.current;
      const isGoingOn = event.timeStamp - at < PAUSE_MS;
      search.current = { text: isGoingOn ? text + key : key.trim(), at: event.timeStamp };
      goTo(findByStart(options, search.current.text, active));
    } else return;
    // The key is used up: a dialog around the table stays open, and its rows keep the focus.
    event.preventDefault();
    event.stopPropagation();
  });
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => onKey(event);
    document.addEventListener('keydown', onKeyDown, true);
    return () => document.removeEventListener('keydown', onKeyDown, true);
  }, []);

  return createPortal(
    <div ref={menu} id={id} className="sheet-status-menu" role="listbox" style={{ width: MENU_WIDTH }}>
      {options.map(({ id: optionId, name, colorCode }, place) => (
        <div
          key={optionId}
          id={`${id}-${place}`}
          role="option"
          aria-selected={optionId === currentId}
          className={`sheet-status-option ${optionId === currentId ? 'is-current' : ''} ${place === active ? 'is-active' : ''}`}
          onMouseEnter={() => goTo(place)}
          onMouseDown={(event) => {
            event.preventDefault();
            event.stopPropagation();
            if (event.button === 0) onChoose(optionId);
          }}
        >
          <span className="sheet-status-dot" style={pillColour(colorCode || FALLBACK_COLOR)} />
          {name}
        </div>
      ))}
    </div>,
    document.body,
  );
}
