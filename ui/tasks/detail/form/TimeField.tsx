import type { ReactNode } from 'react';
import { InputV2 } from '@/core/widgets/InputV2';
import type { Task } from '@/core/types/task';
import type { SetTask } from '../taskCopy';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  time: 'estimated' | 'completed' | 'remaining';
  task: Task;
  setTask: SetTask;
  children?: ReactNode;
}

/** One of a task's times. The copy keeps what was typed; only saving makes minutes of it. */
export function TimeField({ label, id, time, task, setTask, children }: Props) {
  const box = (part: 'Hours' | 'Minutes', placeHolder: string) => {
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
        value={task[name] ?? ''}
        onChange={({ target: { value } }) => setTask((old) => ({ ...old, [name]: value }))}
      />
    );
  };
  return (
    <FormField label={label} htmlFor={`${id}-Hours`}>
      <div className="task-form-time">
        {box('Hours', 'HH')}:{box('Minutes', 'MM')}
        {children}
      </div>
    </FormField>
  );
}
