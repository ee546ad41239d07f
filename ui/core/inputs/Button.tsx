/*
 * Draws a button that never submits a form around it. The label doubles as the tooltip when no
 * title is given; without a label, the title becomes the name that screen readers announce.
 */
import type { MouseEvent, ReactNode } from 'react';
import type { TaskButtonType } from '../tables/taskBoardTables';

export interface ButtonProps {
  type?: TaskButtonType;
  label?: string;
  onClick?: (event: MouseEvent<HTMLButtonElement>) => void;
  /** An icon, drawn before the label. */
  children?: ReactNode;
  title?: string;
  disabled?: boolean;
}

export function Button({ type = 'primary', label, onClick, children, title, disabled = false }: ButtonProps) {
  return (
    <button
      type="button"
      className={`button button-${type}`}
      title={title ?? label}
      aria-label={label ? undefined : title}
      disabled={disabled}
      onClick={onClick}
    >
      {children}
      {label}
    </button>
  );
}
