import { Pencil, Trash2 } from 'lucide-react';
import { useEffect, type KeyboardEvent, type RefObject } from 'react';
import { createPortal } from 'react-dom';
import { useAnchored } from '@/core/hooks/useAnchored';
import { moveFocus } from '@/core/controls/dialogs/moveFocus';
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

const GAP = 4;
const icons: Record<string, typeof Pencil | undefined> = { edit: Pencil, delete: Trash2 };

/** Below the button with the right edges in line; above it where the window ends. */
function place(list: HTMLElement, button: HTMLElement): void {
  const { top, bottom, right } = button.getBoundingClientRect();
  const { offsetHeight: height, offsetWidth: width } = list;
  const fits = bottom + GAP + height <= window.innerHeight || top < height;
  const level = button.closest<HTMLElement>('.dialog-layer')?.style.zIndex;
  Object.assign(list.style, {
    left: `${Math.max(GAP, right - width)}px`,
    top: `${fits ? bottom + GAP : top - GAP - height}px`,
    // Under a dialog that one of its own entries opens.
    zIndex: level || 'calc(var(--layer-side-dialog) - 1)',
  });
}

/** The open list of `MoreMenuPopout`, in a layer that no table or card cuts off. */
export function MoreMenuList({ items, anchor, labelledBy, onClose, ref }: Props) {
  useAnchored(() => {
    if (ref.current && anchor.current) place(ref.current, anchor.current);
  });
  useEffect(() => ref.current?.querySelector('button')?.focus({ preventScroll: true }), [ref]);

  const onKeyDown = (event: KeyboardEvent) => {
    if (moveFocus(event.currentTarget, 'button', event.key, event.target)) event.preventDefault();
    else if (event.key === 'Escape' || event.key === 'Tab') {
      // Tab goes on from the button, as the list stands elsewhere in the document.
      if (event.key === 'Escape') event.preventDefault();
      anchor.current?.focus();
      onClose();
    }
  };

  return createPortal(
    <div
      ref={ref}
      role="menu"
      aria-labelledby={labelledBy}
      data-opened-by={labelledBy}
      className="more-menu-list"
      onKeyDown={onKeyDown}
    >
      {items.map(({ label, onClick }) => {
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
