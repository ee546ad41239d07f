import { memo, useCallback } from 'react';
import { CardColumn } from '@/core/board/CardColumn';
import { statusTitle } from '@/core/board/statusTitle';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { TaskCard } from './TaskCard';

interface Props extends CardActions {
  /** The status name. */
  status: string;
  statusId?: number;
  tasks?: readonly TaskListEntry[];
  isDrawnAtFirst?: boolean;
}

const NO_TASKS: readonly TaskListEntry[] = [];

/** With the gap below it; a title of two lines makes the card taller. */
const cardHeight = ({ tags, parentTaskId }: TaskListEntry) =>
  72 + (tags?.length ? 23 : 0) + (Number(parentTaskId) > 0 ? 21 : 0);

/** The tasks of a group in one status. */
export const TaskGroupColumn = memo(function TaskGroupColumn({
  status,
  statusId,
  tasks = NO_TASKS,
  isDrawnAtFirst,
  taskUpdate,
  openTask,
}: Props) {
  const draw = useCallback(
    (task: TaskListEntry) => (
      <TaskCard key={task.id} task={task} taskUpdate={taskUpdate} openTask={openTask} />
    ),
    [taskUpdate, openTask],
  );
  return (
    <CardColumn
      title={statusTitle(status)}
      statusId={statusId}
      items={tasks}
      heightOf={cardHeight}
      draw={draw}
      isDrawnAtFirst={isDrawnAtFirst}
    />
  );
});
