import { memo, useState, type ReactNode } from 'react';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { InputV2 } from '@/core/controls/fields/InputV2';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  time: 'estimated' | 'completed' | 'remaining';
  /** The whole time. */
  minutes?: number;
  /** What it becomes when both boxes are emptied. */
  none?: number;
  setTask: SetTask;
  children?: ReactNode;
}

type Typed = readonly [hours: string, minutes: string];

/** Letters and an empty box count as 0. */
const numberOf = (typed: string) => (Number.isFinite(Number(typed)) ? Number(typed) : 0);

export const toMinutes = ([hours, minutes]: Typed, none?: number): number | undefined =>
  hours || minutes ? Math.round(numberOf(hours) * 60 + numberOf(minutes)) : none;

/** Towards zero, so that a negative time left keeps its sign in both parts. */
const partsOf = (total?: number): Typed =>
  total === undefined ? ['', ''] : [String(Math.trunc(total / 60)), String(total % 60)];

/** One of a task's times. The boxes keep what was typed as long as it makes that time. */
export const TimeField = memo(function TimeField(props: Props) {
  const { label, id, time, minutes, none, setTask, children } = props;
  const isReadOnly = useIsReadOnly();
  const [typed, setTyped] = useState<Typed>();
  const shown = typed && toMinutes(typed, none) === minutes ? typed : partsOf(minutes);
  const change = (parts: Typed) => {
    setTyped(parts);
    setTask((old) => ({ ...old, [`${time}Minutes`]: toMinutes(parts, none) }));
  };
  const box = (at: 0 | 1, part: string, placeHolder: string) => (
    <InputV2
      id={`${id}-${part}`}
      name={`${time}${part}`}
      className="form-control task-form-time-part"
      inputMode="numeric"
      autoComplete="off"
      placeHolder={placeHolder}
      aria-label={`${label} ${placeHolder}`}
      value={shown[at]}
      disabled={isReadOnly}
      onChange={({ target: { value } }) => change(at ? [shown[0], value] : [value, shown[1]])}
    />
  );
  return (
    <FormField label={label} htmlFor={`${id}-Hours`} hasButtons>
      <div className="task-form-time">
        {box(0, 'Hours', 'HH')}:{box(1, 'Minutes', 'MM')}
        {children}
      </div>
    </FormField>
  );
});
