/*
 * Wraps the content of a task in a card that can be carried only if the user may change its
 * status. The memo spares a drawing as long as the task and both actions stay the same objects.
 */
import { memo } from 'react';
import { BoardCard } from '@/core/board/BoardCard';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import type { CardActions } from './cardActions';
import { TaskCardContent } from './TaskCardContent';

interface Props extends CardActions {
  task: TaskListEntry;
}

export const TaskCard = memo(function TaskCard({ task, taskUpdate, openTask }: Props) {
  const isMovable = useCanChangeStatus();
  return (
    <BoardCard item={task} noun="task" label={`${task.id} ${task.title ?? ''}`} isMovable={isMovable}>
      <TaskCardContent task={task} taskUpdate={taskUpdate} openTask={openTask} />
    </BoardCard>
  );
});
