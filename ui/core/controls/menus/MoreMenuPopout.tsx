/*
 * Shows a button with three dots and, while open, mounts `MoreMenuList` with refs to the button
 * and the list. The open state lives here; the list and a click outside end it through the same
 * `close`. React passes events from the portal up to this wrapper, so stopping them here shields
 * the row or card from clicks and keys in the list too.
 */
import { useCallback, useId, useRef, useState, type SyntheticEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { MoreMenuList, type MoreMenuItem } from './MoreMenuList';

interface Props {
  items: readonly MoreMenuItem[];
  /** Class that places the menu. */
  additionalClass?: string;
}

// The menu stands on rows and cards that have a click of their own.
const keepInside = (event: SyntheticEvent) => event.stopPropagation();

/** The further actions of a row or card behind three dots. */
export function MoreMenuPopout({ items, additionalClass = '' }: Props) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const list = useRef<HTMLDivElement>(null);
  // Names the list after the button through `aria-labelledby`, and stays unique with many menus on
  // a page.
  const id = useId();
  const close = useCallback(() => setOpen(false), []);
  // Both refs are needed: the list stands in the body, outside the wrapper, and a press on the
  // button must not count as outside, or its own click could open the menu again.
  useOnClickOutside([button, list], close, isOpen);

  return (
    <div
      className={`more-menu ${additionalClass}`}
      onClick={keepInside}
      onKeyDown={keepInside}
      onPointerDown={keepInside}
    >
      <button
        ref={button}
        id={id}
        type="button"
        className="icon-button"
        aria-label={t('buttons.moreActions')}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <svg width="20" height="20" viewBox="0 0 20 20" fill="currentColor" aria-hidden>
          <circle cx="10" cy="4.5" r="1.5" />
          <circle cx="10" cy="10" r="1.5" />
          <circle cx="10" cy="15.5" r="1.5" />
        </svg>
      </button>
      {isOpen && <MoreMenuList ref={list} items={items} anchor={button} labelledBy={id} onClose={close} />}
    </div>
  );
}
