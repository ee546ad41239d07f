import type { MouseEvent, ReactNode } from 'react';
import type { TaskButtonType } from '@/core/tables/taskBoardTables';
import '@/core/controls/fields/widths.css';

export interface ButtonV2Props {
  type?: TaskButtonType;
  label?: string;
  onClick?: (event: MouseEvent<HTMLButtonElement>) => void;
  /** Usually an icon, drawn before the label. */
  children?: ReactNode;
  title?: string;
  /** Class of the button's width; the full width when absent. */
  widthClass?: string;
  disabled?: boolean;
}

export function ButtonV2({
  type = 'primary',
  label,
  onClick,
  children,
  title,
  widthClass = 'w-100',
  disabled = false,
}: ButtonV2Props) {
  return (
    <button
      type="button"
      className={`button button-${type} ${widthClass}`}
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
