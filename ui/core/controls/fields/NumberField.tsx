import { useState } from 'react';

interface Props {
  value: number;
  onChange: (value: number) => void;
  id?: string;
  ariaLabel?: string;
  min?: number;
}

/**
 * A number that reports itself with every key; what is no number counts as 0. While it is typed in, the text stays
 * as typed: "1." on the way to "1.5" would otherwise lose its point, and an emptied field fill with a 0.
 */
export function NumberField({ value, onChange, ariaLabel, ...input }: Props) {
  const [typed, setTyped] = useState<string>();
  // The caller may have set another number since.
  const shown = typed !== undefined && (Number(typed) || 0) === value ? typed : String(value);
  return (
    <input
      {...input}
      type="number"
      step="any"
      className="form-control"
      aria-label={ariaLabel}
      value={shown}
      onFocus={({ target }) => target.select()}
      onBlur={() => setTyped(undefined)}
      onChange={({ target }) => {
        setTyped(target.value);
        onChange(Number(target.value) || 0);
      }}
    />
  );
}
