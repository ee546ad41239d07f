/*
 * Draws the button shared by the timer's controls: look picks the style, and name is both tooltip
 * and spoken label, since an icon has no text.
 */
import type { ReactNode } from 'react';
import './TaskTimer.css';

interface Props {
  look: 'play' | 'pause' | 'stop';
  name: string;
  onClick: () => void;
  /** The icon. */
  children: ReactNode;
}

export const TimerButton = ({ look, name, onClick, children }: Props) => (
  <button
    type="button"
    className={`timer-button timer-button-${look}`}
    aria-label={name}
    title={name}
    onClick={onClick}
  >
    {children}
  </button>
);
