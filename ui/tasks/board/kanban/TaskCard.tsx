import { memo } from 'react';
import { BoardCard } from '@/core/board/BoardCard';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import type { CardActions } from './cardActions';
import { TaskCardContent } from './TaskCardContent';

interface Props extends CardActions {
  task: TaskListEntry;
}

export const TaskCard = memo(function TaskCard({ task, taskUpdate, openTask }: Props) {
  return (
    <BoardCard item={task} noun="task" label={`${task.id} ${task.title ?? ''}`} isMovable={canChangeStatus()}>
      <TaskCardContent task={task} taskUpdate={taskUpdate} openTask={openTask} />
    </BoardCard>
  );
});
