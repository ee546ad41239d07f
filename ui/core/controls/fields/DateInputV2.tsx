/*
 * Puts the day input into a box that sets its width by class: "120px" becomes "w-120px". The other
 * props go on to the input as they are.
 */
import type { ChangeEvent } from 'react';
import { DayInput } from './DayInput';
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
  isFilter?: boolean;
}

/**
 * The placeholder names the field for screen readers only where `ariaLabel` is null or undefined.
 */
export function DateInputV2({ widthClass = '200px', ariaLabel, ...input }: Props) {
  return (
    <span className={`day-input-box w-${widthClass}`}>
      <DayInput {...input} className="form-control" aria-label={ariaLabel ?? input.placeholder} />
    </span>
  );
}
