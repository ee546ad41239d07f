import { useRef, useState, type KeyboardEvent } from 'react';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import { moveFocus } from '@/core/controls/dialogs/moveFocus';
import './popupMenu.css';

const STOPS = 'a[href], button:not(:disabled)';

/**
 * A button with a menu below it: put `ref` and `onKeyDown` on the element around both, with the button
 * first. A click outside closes the menu, and so does Escape, which gives the focus back to the button.
 */
export function usePopupMenu<Element extends HTMLElement>(keepOpen = false) {
  const [isOpen, setOpen] = useState(false);
  const ref = useRef<Element>(null);
  useOnClickOutside(ref, () => setOpen(false), isOpen && !keepOpen);

  const onKeyDown = (event: KeyboardEvent) => {
    const around = ref.current;
    if (!isOpen || !around) return;
    if (event.key === 'Escape') {
      setOpen(false);
      around.querySelector('button')?.focus();
    } else if (!moveFocus(around, STOPS, event.key, event.target)) return;
    event.preventDefault();
    event.stopPropagation();
  };

  return { isOpen, setOpen, ref, onKeyDown };
}
