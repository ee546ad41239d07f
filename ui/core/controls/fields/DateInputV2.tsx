import type { ChangeEvent } from 'react';
import './widths.css';

interface Props {
  name?: string;
  id?: string;
  /** "YYYY-MM-DD", or empty. */
  value?: string | null;
  onChange?: (event: ChangeEvent<HTMLInputElement>) => void;
  placeholder?: string;
  /** The width style without its "w-": "100", "120px", "auto". */
  widthClass?: string;
  ariaLabel?: string;
  disabled?: boolean;
}

export function DateInputV2({ value, widthClass = '200px', onChange, ariaLabel, ...input }: Props) {
  return (
    <input
      type="date"
      {...input}
      className={`form-control w-${widthClass}`}
      value={value ?? ''}
      // Beyond it the year field would take six digits.
      max="9999-12-31"
      readOnly={!onChange}
      aria-label={ariaLabel ?? input.placeholder}
      onChange={onChange}
    />
  );
}
