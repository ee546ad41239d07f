import { useMemo } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { TaskListItem } from './TaskListItem';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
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
const ROW = 51;
const byTitle = new Intl.Collator();

/** A group as one table, by title; of a long one only the rows in sight are drawn. */
export function TaskGroupColumnListView({ tasks = [], ...actions }: Props) {
  const sorted = useMemo(
    () => [...tasks].sort((a, b) => byTitle.compare(a.title ?? '', b.title ?? '')),
    [tasks],
  );
  const { visible, above, below, onScroll } = useItemsInSight(sorted, ROW);

  return (
    <div className="task-list-view" tabIndex={-1} onScroll={onScroll}>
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
          {visible.map((task) => (
            <TaskListItem key={task.id} task={task} {...actions} />
          ))}
          {below > 0 && <tr className="task-list-space" style={{ height: below }} aria-hidden />}
        </tbody>
      </table>
    </div>
  );
}
