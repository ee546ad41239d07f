import { useLayoutEffect, useRef, type ReactNode, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { createPortal } from 'react-dom';
import { useAnchored } from '@/core/hooks/useAnchored';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { standBeside } from '../standBeside';
import type { Listed, SelectMenuState } from './useSelectMenu';
import './SelectMenu.css';

const ROW = 32;
const ROWS = 10;

interface Props<O extends Listed> {
  menu: SelectMenuState<O>;
  /** The field under which the list stands. */
  field: RefObject<HTMLElement | null>;
  isSelected?: (option: O) => boolean;
  /** Drawn in place of the option's label. */
  drawOption?: (option: O) => ReactNode;
  /** Said when there is nothing to choose. */
  emptyText?: string;
}

/** The open list of a select, in a layer above the page; of thousands of options only those in sight are drawn. */
export function SelectMenu<O extends Listed>({ menu, field, isSelected, drawOption, emptyText }: Props<O>) {
  const { t } = useTranslation();
  const { id, listed, active, choose } = menu;
  const list = useRef<HTMLDivElement>(null);
  const { first, visible, above, total, onScroll, look } = useItemsInSight(listed, ROW, {
    tallest: 1.5 * ROWS * ROW,
    start: Math.max(0, (active - ROWS / 2) * ROW),
  });

  useAnchored(() => {
    if (list.current && field.current) list.current.style.width = `${field.current.offsetWidth}px`;
    standBeside(list.current, field.current, { tallest: ROWS * ROW });
  });

  useLayoutEffect(() => {
    const { current } = list;
    if (!current) return;
    const height = current.clientHeight || ROWS * ROW;
    const top = active * ROW;
    if (top < current.scrollTop) current.scrollTop = top;
    else if (top + ROW > current.scrollTop + height) current.scrollTop = top + ROW - height;
    look(current);
  }, [active, listed, look]);

  return createPortal(
    <div
      ref={list}
      id={id}
      role="listbox"
      // The sheets' pop-overs take a press in an element of this class for one inside themselves.
      className="select-menu tsheet-select__menu-portal"
      onScroll={onScroll}
      // The keyboard stays in the field.
      onMouseDown={(event) => {
        event.preventDefault();
        event.stopPropagation();
      }}
      onPointerDown={(event) => event.stopPropagation()}
      onClick={(event) => event.stopPropagation()}
    >
      {listed.length === 0 && (
        <div className="select-menu-empty">{emptyText ?? t('buttons.noMatchingItems')}</div>
      )}
      <div role="presentation" style={{ height: total, paddingTop: above }}>
        {visible.map((option, i) => {
          const at = first + i;
          return (
            <div
              key={at}
              id={`${id}-${at}`}
              role="option"
              aria-selected={isSelected?.(option) ?? false}
              aria-posinset={at + 1}
              aria-setsize={listed.length}
              className={at === active ? 'select-menu-option is-active' : 'select-menu-option'}
              title={option.label}
              onClick={() => choose(option)}
            >
              {drawOption ? drawOption(option) : option.label}
            </div>
          );
        })}
      </div>
    </div>,
    document.body,
  );
}
