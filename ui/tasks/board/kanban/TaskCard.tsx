import { useDraggable } from '@dnd-kit/core';
import { memo, useCallback, useId, useMemo } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import type { CardActions } from './cardActions';
import { useMovingTasks } from './movingTasks';
import { TaskCardContent } from './TaskCardContent';
import './TaskCard.css';

interface Props extends CardActions {
  task: TaskListEntry;
}

/** A task on the board; the whole card can be picked up. */
export const TaskCard = memo(function TaskCard({ task, taskUpdate, openTask }: Props) {
  const isMoving = useMovingTasks().some(({ id }) => id === task.id);
  const isMovable = canChangeStatus() && !isMoving;
  const data = useMemo(() => ({ task }), [task]);
  // Grouped by user, a task has a card in several groups.
  const { setNodeRef, setActivatorNodeRef, listeners, attributes, isDragging } = useDraggable({
    id: useId(),
    data,
    disabled: !isMovable,
    attributes: { role: 'group', roleDescription: 'task card' },
  });
  // As the activator too, so that Enter on a link inside opens the link instead of lifting the card.
  const setCard = useCallback(
    (card: HTMLElement | null) => {
      setNodeRef(card);
      setActivatorNodeRef(card);
    },
    [setNodeRef, setActivatorNodeRef],
  );
  return (
    <article
      ref={setCard}
      {...attributes}
      {...listeners}
      aria-label={`${task.id} ${task.title ?? ''}`}
      className={`task-card ${isMovable ? 'task-card-movable' : ''} ${isDragging || isMoving ? 'task-card-away' : ''}`}
      data-task-id={task.id}
    >
      <TaskCardContent task={task} taskUpdate={taskUpdate} openTask={openTask} />
    </article>
  );
});
