/*
 * Draws an icon button whose title serves as both tooltip and spoken name, since the icon has no
 * text; the caller owns the active state, which changes only the styling.
 */
import type { ReactNode } from 'react';
import './IconBtn.css';

interface Props {
  title: string;
  active?: boolean;
  onClick: () => void;
  children: ReactNode;
}

/** A switch of the view, shown as an icon. */
export function IconBtn({ title, active = false, onClick, children }: Props) {
  return (
    <button
      type="button"
      className={active ? 'icon-button board-icon-btn is-active' : 'icon-button board-icon-btn'}
      title={title}
      aria-label={title}
      onClick={onClick}
    >
      {children}
    </button>
  );
}
