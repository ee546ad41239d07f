import { memo, type ReactNode } from 'react';
import type { TypedNumber } from '@/core/types/task';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { InputV2 } from '@/core/controls/fields/InputV2';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  time: 'estimated' | 'completed' | 'remaining';
  hours?: TypedNumber;
  minutes?: TypedNumber;
  setTask: SetTask;
  children?: ReactNode;
}

/** One of a task's times. The copy keeps what was typed; only saving makes minutes of it. */
export const TimeField = memo(function TimeField(props: Props) {
  const { label, id, time, hours, minutes, setTask, children } = props;
  const isReadOnly = useIsReadOnly();
  const box = (part: 'Hours' | 'Minutes', placeHolder: string, value?: TypedNumber) => {
    const name = `${time}${part}` as const;
    return (
      <InputV2
        id={`${id}-${part}`}
        name={name}
        className="form-control task-form-time-part"
        inputMode="numeric"
        autoComplete="off"
        placeHolder={placeHolder}
        aria-label={`${label} ${placeHolder}`}
        value={value ?? ''}
        disabled={isReadOnly}
        onChange={(event) => {
          const typed = event.target.value;
          setTask((old) => ({ ...old, [name]: typed }));
        }}
      />
    );
  };
  return (
    <FormField label={label} htmlFor={`${id}-Hours`} hasButtons>
      <div className="task-form-time">
        {box('Hours', 'HH', hours)}:{box('Minutes', 'MM', minutes)}
        {children}
      </div>
    </FormField>
  );
});
