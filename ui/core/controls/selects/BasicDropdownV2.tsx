import { useLayoutEffect, useRef, type ChangeEvent } from 'react';

type Value = string | number | null;

export interface BasicDropdownV2Props {
  data?: readonly { value?: Value; label: string }[];
  currentValue?: Value;
  id?: string;
  name?: string;
  /** The event's target value is the chosen value as text. */
  onValueChange?: (event: ChangeEvent<HTMLSelectElement>) => void;
  onMouseLeave?: () => void;
  disabled?: boolean;
  ariaLabel?: string;
  className?: string;
}

const text = (value: Value | undefined) => String(value ?? '');

/** The platform's plain select. */
export function BasicDropdownV2({
  data = [],
  currentValue,
  id = 'dd',
  name = 'dd',
  onValueChange,
  onMouseLeave,
  disabled = false,
  ariaLabel,
  className = '',
}: BasicDropdownV2Props) {
  const select = useRef<HTMLSelectElement>(null);
  const isListed = data.some(({ value }) => text(value) === text(currentValue));

  // The browser would show the first choice as chosen, and then choosing it would change nothing.
  useLayoutEffect(() => {
    if (!isListed && select.current) select.current.selectedIndex = -1;
  });

  return (
    <select
      ref={select}
      className={`form-control basic-dropdown ${className}`}
      id={id}
      name={name}
      value={text(currentValue)}
      disabled={disabled}
      aria-label={ariaLabel}
      onChange={(event) => onValueChange?.(event)}
      onMouseLeave={() => onMouseLeave?.()}
    >
      {data.map(({ value, label }) => (
        <option key={text(value)} value={text(value)}>
          {label}
        </option>
      ))}
    </select>
  );
}
