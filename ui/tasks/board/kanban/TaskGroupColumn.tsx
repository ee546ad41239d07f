import { isolated } from '@/catalogue/isolated';
import { useDroppable } from '@dnd-kit/core';
import { memo, useId, useMemo, useRef } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import type { ColumnData } from './CardDragArea';
import { statusTitle } from '@/tasks/board/groups/groupTasks';
import { useMovingTasks } from './movingTasks';
import { TaskCard } from './TaskCard';
import { useIsNear } from '@/core/hooks/useIsNear';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import './TaskGroupColumn.css';

interface Props extends CardActions {
  /** The status name. */
  status: string;
  statusId?: number;
  tasks?: readonly TaskListEntry[];
  /** Its cards are drawn with it, not only once it is known to be near the window. */
  isDrawnAtFirst?: boolean;
}

const NO_TASKS: readonly TaskListEntry[] = [];

/** With the gap below it; a title of two lines makes the card taller. */
const cardHeight = ({ tags, parentTaskId }: TaskListEntry) =>
  110 + (tags?.length ? 27 : 0) + (Number(parentTaskId) > 0 ? 23 : 0);

/** The tasks of a group in one status; cards are dropped on it. Of long columns only what is in sight is drawn. */
export const TaskGroupColumn = memo(function TaskGroupColumn({
  status,
  statusId,
  tasks = NO_TASKS,
  isDrawnAtFirst = true,
  ...actions
}: Props) {
  const id = useId();
  const title = statusTitle(status);
  const data = useMemo<ColumnData>(() => ({ statusId, title }), [statusId, title]);
  const { setNodeRef, isOver } = useDroppable({ id, data, disabled: statusId === undefined });
  const coming = useMovingTasks().filter(({ columnId }) => columnId === id);

  const list = useRef<HTMLDivElement>(null);
  const { isNear } = useIsNear(list, isDrawnAtFirst);
  const { visible, above, below, total, onScroll } = useItemsInSight(tasks, cardHeight);

  return (
    <section
      ref={setNodeRef}
      className={isOver ? 'task-column task-column-over' : 'task-column'}
      aria-label={title}
      data-status-id={statusId}
    >
      <header className="task-column-header">
        <h4>{title}</h4>
        <span className="task-column-count">{tasks.length}</span>
      </header>
      {coming.map((task) => (
        <p key={task.id} className="task-column-coming" role="status">
          {`${task.id} | ${isolated(task.title)}`}
        </p>
      ))}
      <div ref={list} className="task-column-list" tabIndex={-1} onScroll={onScroll}>
        <div style={{ height: isNear ? above : total }} />
        {isNear && visible.map((task) => <TaskCard key={task.id} task={task} {...actions} />)}
        {isNear && <div style={{ height: below }} />}
      </div>
    </section>
  );
});
