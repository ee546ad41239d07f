/*
 * Shows one of a task's times as hours and minutes and writes the new total into the task. The
 * name in `time` picks the field: 'estimated' writes estimatedMinutes, so each name must match a
 * task field that ends in Minutes.
 */
import { memo, type ReactNode } from 'react';
import { HoursMinutes, toMinutes } from '@/core/controls/fields/HoursMinutes';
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
  /**
   * A new element here makes memo render again. The completed time gets its timer this way; the
   * other two get a plain false.
   */
  children?: ReactNode;
}

/** One of a task's times. */
export const TimeField = memo(function TimeField(props: Props) {
  const { label, id, time, minutes, none, setTask, children } = props;
  return (
    <FormField label={label} htmlFor={id} hasButtons>
      <div className="task-form-time">
        <HoursMinutes
          id={id}
          name={time}
          label={label}
          minutes={minutes}
          add={(typed) => toMinutes(typed, none)}
          onChange={(total) => setTask((old) => ({ ...old, [`${time}Minutes`]: total }))}
        />
        {children}
      </div>
    </FormField>
  );
});
