import { useVirtualizer } from '@tanstack/react-virtual';
import { useMemo, useRef } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { TaskListItem } from './TaskListItem';
import './TaskGroupColumnListView.css';

interface Props extends CardActions {
  tasks?: readonly TaskListEntry[];
}

const HEADERS = [
  'Id',
  'Title',
  'client name',
  'Tags',
  'Status',
  'Assignee',
  'Due Date',
  'Completed (hh:mm)',
  'Comments',
];
const ROW_HEIGHT = 45;
const initialRect = { width: 1000, height: 560 };
const byTitle = new Intl.Collator();

/** A group as one table, by title; of a long one only the rows in sight are drawn. */
export function TaskGroupColumnListView({ tasks = [], taskUpdate, openTask }: Props) {
  const sorted = useMemo(
    () => [...tasks].sort((a, b) => byTitle.compare(a.title ?? '', b.title ?? '')),
    [tasks],
  );
  const box = useRef<HTMLDivElement>(null);
  const virtualizer = useVirtualizer({
    count: sorted.length,
    getScrollElement: () => box.current,
    getItemKey: (i) => sorted[i]?.id ?? i,
    estimateSize: () => ROW_HEIGHT,
    overscan: 6,
    initialRect,
  });
  const rows = virtualizer.getVirtualItems();
  const above = rows[0]?.start ?? 0;
  const below = virtualizer.getTotalSize() - (rows.at(-1)?.end ?? 0);

  return (
    <div ref={box} className="task-list-view" tabIndex={-1}>
      <table>
        <thead>
          <tr>
            {HEADERS.map((header) => (
              <th key={header} scope="col">
                {header}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {above > 0 && <tr className="task-list-space" style={{ height: above }} aria-hidden />}
          {rows.map(({ index, key }) => {
            const task = sorted[index];
            return (
              task && (
                <TaskListItem
                  key={key}
                  ref={virtualizer.measureElement}
                  index={index}
                  task={task}
                  taskUpdate={taskUpdate}
                  openTask={openTask}
                />
              )
            );
          })}
          {below > 0 && <tr className="task-list-space" style={{ height: below }} aria-hidden />}
        </tbody>
      </table>
    </div>
  );
}
