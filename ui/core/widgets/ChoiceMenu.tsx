/*
 * Draws a select's options in a portal on the body and keeps that layer beside its field. The
 * caller owns the highlighted place and the choice; this component reports pointer moves and
 * clicks and holds only the scroll position. A change of `active` or `options` scrolls the
 * highlighted row into view, and the scroll position then decides which slice of rows is drawn.
 */
import {
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type RefObject,
  type UIEvent,
} from 'react';
import { createPortal } from 'react-dom';
import type { Choice } from './choices';
import './ChoiceMenu.css';

/**
 * Pixels. Every row must be exactly this high, since scroll positions are turned into places by
 * dividing by it.
 */
const ROW = 32;
const HEIGHT = 9 * ROW;
const MIN_WIDTH = 200;
const GAP = 4;

interface Props<C> {
  /**
   * Also the stem of the option ids: place 3 of "x" is "x-3".
   */
  id: string;
  /** The field under which the list stands. */
  anchor: RefObject<HTMLElement | null>;
  /**
   * Keep the same array between drawings while nothing changes: a new one scrolls the list back to
   * the highlighted row.
   */
  options: readonly C[];
  /** Place of the highlighted option, -1 for none. */
  active: number;
  isSelected?: (option: C) => boolean;
  onActiveChange: (place: number) => void;
  onChoose: (option: C) => void;
  className?: string;
  emptyText?: string;
  isMulti?: boolean;
}

/**
 * Cancelling the mouse press leaves the focus in the field.
 */
const keepFocus = (event: { preventDefault(): void }) => event.preventDefault();
/**
 * React events of a portal bubble to its React ancestors, which would otherwise see these presses
 * as their own.
 */
const keepInside = (event: { stopPropagation(): void }) => event.stopPropagation();

/** Stands below the field or, where there is no room, above it; measured against the window. */
function place(menu: HTMLElement, field: HTMLElement): void {
  const { top, bottom, left, width } = field.getBoundingClientRect();
  const below = window.innerHeight - bottom - 2 * GAP;
  const above = top - 2 * GAP;
  // In a window 800 high with a field from 600 to 632, 160 is left below and 592 above, so a long
  // list opens upwards.
  const upwards = below < Math.min(HEIGHT, menu.scrollHeight) && above > below;
  const menuWidth = Math.min(Math.max(width, MIN_WIDTH), window.innerWidth - 2 * GAP);
  Object.assign(menu.style, {
    width: `${menuWidth}px`,
    left: `${Math.max(GAP, Math.min(left, window.innerWidth - menuWidth - GAP))}px`,
    top: upwards ? 'auto' : `${bottom + GAP}px`,
    bottom: upwards ? `${window.innerHeight - top + GAP}px` : 'auto',
    maxHeight: `${Math.min(HEIGHT, Math.max(upwards ? above : below, 3 * ROW)) + 2}px`,
  });
}

/** The list of a select in a layer above the page; draws only the rows in sight. */
export function ChoiceMenu<C extends Choice<unknown>>({
  id,
  anchor,
  options,
  active,
  isSelected,
  onActiveChange,
  onChoose,
  className = '',
  emptyText = 'No matching items found',
  isMulti,
}: Props<C>) {
  const menu = useRef<HTMLDivElement>(null);
  const byPointer = useRef(false);
  // Starts near the highlighted row so that the first drawing already includes it: place 20 gives
  // 640 - 144 = 496.
  const [scrolled, setScrolled] = useState(() => Math.max(0, active * ROW - HEIGHT / 2));

  const followField = useCallback(() => {
    if (menu.current && anchor.current) place(menu.current, anchor.current);
  }, [anchor]);

  // The field may have moved or grown with any drawing.
  useLayoutEffect(followField);
  useEffect(() => {
    // Scroll events don't bubble; capturing also catches those of scrolling containers around the
    // field.
    window.addEventListener('scroll', followField, true);
    window.addEventListener('resize', followField);
    return () => {
      window.removeEventListener('scroll', followField, true);
      window.removeEventListener('resize', followField);
    };
  }, [followField]);

  // Must stay after the placing effect, which sets the maximum height that `clientHeight`
  // reflects.
  useLayoutEffect(() => {
    const list = menu.current;
    const pointed = byPointer.current;
    byPointer.current = false;
    // What the pointer is on is in sight already.
    if (!list || pointed) return;
    const height = list.clientHeight || HEIGHT;
    const from = Math.max(active, 0) * ROW;
    if (from < list.scrollTop) list.scrollTop = from;
    else if (from + ROW > list.scrollTop + height) list.scrollTop = from + ROW - height;
    setScrolled(list.scrollTop);
  }, [active, options]);

  const onScroll = useCallback(
    (event: UIEvent<HTMLDivElement>) => setScrolled(event.currentTarget.scrollTop),
    [],
  );

  // The stored position can exceed a list that has just been filtered: 640 with 10 options becomes
  // 320 - 288 = 32.
  const top = Math.max(0, Math.min(scrolled, options.length * ROW - HEIGHT));
  const first = Math.max(0, Math.floor(top / ROW) - 3);
  // Sixteen rows at most: nine in sight, three spare above and four below, one of which may be
  // partly visible.
  const shown = options.slice(first, first + HEIGHT / ROW + 7);

  return createPortal(
    <div
      ref={menu}
      id={id}
      role="listbox"
      aria-multiselectable={isMulti}
      className={`choice-menu ${className}`}
      onScroll={onScroll}
      onMouseDown={keepFocus}
      onPointerDown={keepInside}
      onClick={keepInside}
    >
      {options.length === 0 && <div className="choice-menu-empty">{emptyText}</div>}
      <div style={{ height: options.length * ROW, paddingTop: first * ROW }}>
        {shown.map((option, i) => {
          const at = first + i;
          const selected = isSelected?.(option) ?? false;
          return (
            <div
              key={at}
              id={`${id}-${at}`}
              role="option"
              aria-selected={selected}
              aria-posinset={at + 1}
              aria-setsize={options.length}
              className={`choice-menu-option ${at === active ? 'is-active' : ''}`}
              style={{ height: ROW }}
              title={option.label}
              onMouseMove={() => {
                // Moves within the highlighted row must not set the flag, or the next keyboard
                // step would not scroll.
                if (at === active) return;
                byPointer.current = true;
                onActiveChange(at);
              }}
              onClick={() => onChoose(option)}
            >
              <span>{option.label}</span>
            </div>
          );
        })}
      </div>
    </div>,
    document.body,
  );
}
