/*
 * Draws the entries of an open menu into the document's body, places them beside the button that
 * opened them and takes the focus to the first. Arrow handling is left to `moveFocus`; Escape, Tab
 * and a chosen entry all give the focus back to the button and then ask the owner to close.
 * Whether the list is open is the owner's state: it is mounted only while open.
 */
import { Pencil, Trash2 } from 'lucide-react';
import { useEffect, type KeyboardEvent, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useAnchored } from '@/core/hooks/useAnchored';
import { moveFocus } from '@/core/controls/dialogs/moveFocus';
import { standBeside } from '@/core/controls/standBeside';
import './MoreMenuPopout.css';

export interface MoreMenuItem {
  label: string;
  onClick?: () => void;
}

interface Props {
  items: readonly MoreMenuItem[];
  anchor: RefObject<HTMLButtonElement | null>;
  labelledBy: string;
  onClose: () => void;
  ref: RefObject<HTMLDivElement | null>;
}

/**
 * Keyed by the label in lower case, so "Edit" and "EDIT" both get the pencil, while a label in
 * other words gets no icon.
 */
const icons: Record<string, typeof Pencil | undefined> = { edit: Pencil, delete: Trash2 };

/** The open list of `MoreMenuPopout`, in a layer that no table or card cuts off. */
export function MoreMenuList({ items, anchor, labelledBy, onClose, ref }: Props) {
  useAnchored(() => standBeside(ref.current, anchor.current, { align: 'end' }));
  // The focus must not scroll the page, as the list stands at the end of the body.
  useEffect(() => ref.current?.querySelector('button')?.focus({ preventScroll: true }), [ref]);

  const onKeyDown = (event: KeyboardEvent) => {
    if (moveFocus(event.currentTarget, 'button', event.key, event.target)) event.preventDefault();
    else if (event.key === 'Escape' || event.key === 'Tab') {
      // Tab goes on from the button, as the list stands elsewhere in the document.
      if (event.key === 'Escape') event.preventDefault();
      // Focused before the list goes: Tab keeps its default action, so the browser steps on from
      // the button.
      anchor.current?.focus();
      onClose();
    }
  };

  return createPortal(
    <div ref={ref} role="menu" aria-labelledby={labelledBy} className="more-menu-list" onKeyDown={onKeyDown}>
      {items.map(({ label, onClick }) => {
        // The label also decides the danger look and serves as the React key, so labels within one
        // menu must differ.
        const kind = label.toLowerCase();
        const Icon = icons[kind];
        return (
          <button
            key={label}
            type="button"
            role="menuitem"
            tabIndex={-1}
            className={`more-menu-entry ${kind === 'delete' ? 'is-danger' : ''}`}
            onClick={() => {
              // A dialog that opens now gives the keyboard back to the button.
              anchor.current?.focus();
              // Closed before the action runs, so that whatever the action opens does not meet an
              // open menu.
              onClose();
              onClick?.();
            }}
          >
            {Icon && <Icon size={15} strokeWidth={1.5} aria-hidden />}
            {label}
          </button>
        );
      })}
    </div>,
    document.body,
  );
}
