import { useRef, useState, type FocusEvent, type KeyboardEvent } from 'react';

/** A button with its menu in one box: the menu closes when the keyboard leaves the box, and by Escape. */
export function useMenuBox() {
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const close = () => {
    setOpen(false);
    button.current?.focus();
  };
  return {
    isOpen,
    close,
    box: {
      onBlur: ({ currentTarget, relatedTarget }: FocusEvent) =>
        !currentTarget.contains(relatedTarget) && setOpen(false),
      onKeyDown: ({ key }: KeyboardEvent) => key === 'Escape' && isOpen && close(),
    },
    opener: {
      ref: button,
      type: 'button' as const,
      'aria-expanded': isOpen,
      onClick: () => setOpen(!isOpen),
    },
  };
}
