import type { ReactNode } from 'react';
import type { Task } from '@/core/types/task';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { TimeField } from './TimeField';

interface Props {
  idPrefix: string;
  labels: readonly [estimated: string, completed: string, remaining: string];
  task: Task;
  setTask: SetTask;
  /** Stands beside the completed time. */
  timer?: ReactNode;
}

/** The time that the work should take, has taken and still takes. */
export function TimeFields({ idPrefix, labels, task, setTask, timer }: Props) {
  return (['estimated', 'completed', 'remaining'] as const).map((time, at) => (
    <TimeField
      key={time}
      label={labels[at] ?? ''}
      id={`${idPrefix}-${time}`}
      time={time}
      minutes={task[`${time}Minutes`]}
      none={task.id && 0}
      setTask={setTask}
    >
      {time === 'completed' && timer}
    </TimeField>
  ));
}
