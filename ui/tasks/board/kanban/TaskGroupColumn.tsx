import { useDroppable } from '@dnd-kit/core';
import { useVirtualizer } from '@tanstack/react-virtual';
import { memo, useId, useMemo, useRef } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import type { ColumnData } from './CardDragArea';
import { statusTitle } from './groupTasks';
import { useMovingTasks } from './movingTasks';
import { TaskCard } from './TaskCard';
import './TaskGroupColumn.css';

interface Props extends CardActions {
  /** The status name. */
  status: string;
  statusId?: number;
  tasks?: readonly TaskListEntry[];
}

const NO_TASKS: readonly TaskListEntry[] = [];
const CARD_HEIGHT = 132;
const GAP = 8;
/** As much as a column can show, so that the first drawing is whole. */
const initialRect = { width: 300, height: 560 };

/** The tasks of a group in one status; cards are dropped on it. Of long columns only what is in sight is drawn. */
export const TaskGroupColumn = memo(function TaskGroupColumn({
  status,
  statusId,
  tasks = NO_TASKS,
  taskUpdate,
  openTask,
}: Props) {
  const id = useId();
  const title = statusTitle(status);
  const data = useMemo<ColumnData>(() => ({ statusId, title }), [statusId, title]);
  const { setNodeRef, isOver } = useDroppable({ id, data, disabled: statusId === undefined });
  const coming = useMovingTasks().filter(({ columnId }) => columnId === id);

  const list = useRef<HTMLDivElement>(null);
  const virtualizer = useVirtualizer({
    count: tasks.length,
    getScrollElement: () => list.current,
    getItemKey: (i) => tasks[i]?.id ?? i,
    estimateSize: () => CARD_HEIGHT,
    gap: GAP,
    overscan: 2,
    initialRect,
  });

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
          {task.id} | {task.title}
        </p>
      ))}
      <div ref={list} className="task-column-list" tabIndex={-1}>
        <div style={{ height: virtualizer.getTotalSize() }}>
          {virtualizer.getVirtualItems().map(({ index, key, start }) => {
            const task = tasks[index];
            return (
              task && (
                <div
                  key={key}
                  ref={virtualizer.measureElement}
                  data-index={index}
                  className="task-column-place"
                  style={{ transform: `translateY(${start}px)` }}
                >
                  <TaskCard task={task} taskUpdate={taskUpdate} openTask={openTask} />
                </div>
              )
            );
          })}
        </div>
      </div>
    </section>
  );
});
