/*
 * Draws a controlled check box: the caller holds the state, and a missing `checked` counts as
 * unticked, so the input doesn't start out uncontrolled.
 */
import type { ChangeEvent } from 'react';
import './CheckBoxV2.css';

export interface CheckBoxV2Props {
  id?: string;
  name?: string;
  checked?: boolean;
  onChange?: (event: ChangeEvent<HTMLInputElement>) => void;
  additionalClass?: string;
  disabled?: boolean;
  ariaLabel?: string;
}

/** A check box without a label of its own. */
export function CheckBoxV2({
  id,
  name,
  checked = false,
  onChange,
  additionalClass = '',
  disabled,
  ariaLabel,
}: CheckBoxV2Props) {
  // Without a handler `readOnly` tells React that the fixed `checked` is meant, which it would
  // else warn about.
  return (
    <input
      type="checkbox"
      id={id}
      name={name}
      className={`check-box ${additionalClass}`}
      checked={checked}
      disabled={disabled}
      readOnly={!onChange}
      aria-label={ariaLabel}
      onChange={onChange}
    />
  );
}
