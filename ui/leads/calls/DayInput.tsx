import { useState } from 'react';

interface Props {
  id?: string;
  /** "YYYY-MM-DD" */
  day: string;
  onChange: (day: string) => void;
  min?: string;
  max?: string;
  disabled?: boolean;
}

/** A day between two others; an emptied field keeps the former one. */
export function DayInput({ day, onChange, min = '2000-01-01', max = '9999-12-31', ...input }: Props) {
  /** While a year is typed the field holds days that nobody means. */
  const [typed, setTyped] = useState<string>();
  return (
    <input
      {...input}
      type="date"
      className="form-control w-auto"
      min={min}
      max={max}
      value={typed ?? day}
      onChange={({ target: { value } }) => {
        setTyped(value);
        if (value >= min && value <= max) onChange(value);
      }}
      onBlur={() => setTyped(undefined)}
    />
  );
}
