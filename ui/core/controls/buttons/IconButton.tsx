import type { MouseEvent, ReactNode } from 'react';

export interface IconButtonProps {
  onClick?: (event: MouseEvent<HTMLButtonElement>) => void;
  title?: string;
  /** The accessible name; the tooltip when absent. */
  ariaLabel?: string;
  className?: string;
  disabled?: boolean;
  id?: string;
  children: ReactNode;
}

/** The quiet square button that holds one icon. */
export function IconButton({
  onClick,
  title,
  ariaLabel,
  className = '',
  disabled = false,
  id,
  children,
}: IconButtonProps) {
  return (
    <button
      type="button"
      id={id}
      className={`icon-button ${className}`}
      title={title}
      aria-label={ariaLabel || title}
      disabled={disabled}
      onClick={onClick}
    >
      {children}
    </button>
  );
}
