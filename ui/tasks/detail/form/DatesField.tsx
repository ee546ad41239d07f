import type { ReactNode } from 'react';
import { DateInputV2 } from '@/core/inputs/DateInputV2';
import type { Task } from '@/core/types/task';
import type { SetTask } from '../taskCopy';
import { FormField } from './FormField';

interface Props {
  label: ReactNode;
  id: string;
  task: Task;
  setTask: SetTask;
  isLocked?: boolean;
  anchor?: string;
}

/** When the work begins and when it is due. */
export function DatesField({ label, id, task, setTask, isLocked, anchor }: Props) {
  const dateInput = (name: 'startDate' | 'targetDate', ariaLabel: string) => (
    <DateInputV2
      id={`${id}-${name}`}
      name={name}
      ariaLabel={ariaLabel}
      widthClass="100"
      value={task[name]}
      onChange={
        isLocked ? undefined : ({ target: { value } }) => setTask((old) => ({ ...old, [name]: value }))
      }
    />
  );
  return (
    <FormField label={label} htmlFor={`${id}-startDate`} anchor={anchor} isLocked={isLocked}>
      <div className="task-form-dates">
        {dateInput('startDate', 'Start date')}
        {dateInput('targetDate', 'Target date')}
      </div>
    </FormField>
  );
}
