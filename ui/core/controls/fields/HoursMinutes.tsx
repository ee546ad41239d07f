import { useState } from 'react';
import { InputV2 } from './InputV2';
import { useIsReadOnly } from './useIsReadOnly';
import './HoursMinutes.css';

type Typed = readonly [hours: string, minutes: string];

interface Props {
  /** Of the box for the hours. */
  id: string;
  /** Start of the names of both boxes. */
  name: string;
  label: string;
  /** The whole time. */
  minutes: number | undefined;
  onChange: (minutes: number | undefined) => void;
  /** The time that the two texts make. */
  add?: (typed: Typed) => number | undefined;
  /** What stands in a box whose part of the time is 0. */
  zero?: string;
}

/** Letters and an empty box count as 0. */
const numberOf = (typed: string) => (Number.isFinite(Number(typed)) ? Number(typed) : 0);

/** "1.5" hours are 90 minutes; two empty boxes are `none`. */
export const toMinutes = ([hours, minutes]: Typed, none?: number): number | undefined =>
  hours || minutes ? Math.round(numberOf(hours) * 60 + numberOf(minutes)) : none;

/** A time in two boxes. They keep what is typed until they are left. */
export function HoursMinutes({ id, name, label, minutes, onChange, add = toMinutes, zero = '0' }: Props) {
  const isReadOnly = useIsReadOnly();
  const [typed, setTyped] = useState<Typed>();
  // Towards zero, so that a negative time left keeps its sign in both parts.
  const partOf = (part: number) => (minutes === undefined ? '' : part ? String(part) : zero);
  const whole = minutes ?? 0;
  const shown: Typed =
    typed && add(typed) === minutes ? typed : [partOf(Math.trunc(whole / 60)), partOf(whole % 60)];
  const box = (at: 0 | 1, part: string, placeHolder: string) => (
    <InputV2
      id={at ? undefined : id}
      name={name + part}
      inputMode="numeric"
      autoComplete="off"
      placeHolder={placeHolder}
      aria-label={`${label} ${placeHolder}`}
      value={shown[at]}
      disabled={isReadOnly}
      // A 0 that nobody typed would stay beside the next figure: "30" made 300 minutes.
      onFocus={({ target }) => target.select()}
      onChange={({ target: { value } }) => {
        const parts: Typed = at ? [shown[0], value] : [value, shown[1]];
        setTyped(parts);
        onChange(add(parts));
      }}
    />
  );
  return (
    <span
      className="hours-minutes"
      onBlur={({ currentTarget, relatedTarget }) => {
        if (!currentTarget.contains(relatedTarget)) setTyped(undefined);
      }}
    >
      {box(0, 'Hours', 'HH')}:{box(1, 'Minutes', 'MM')}
    </span>
  );
}
