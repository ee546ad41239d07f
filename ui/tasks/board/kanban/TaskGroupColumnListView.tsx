import { useMemo } from 'react';
import { CardTable } from '@/core/board/CardTable';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { TaskListItem } from './TaskListItem';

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

/** A group as one table, by title. */
export function TaskGroupColumnListView({ tasks = [], ...actions }: Props) {
  const sorted = useMemo(
    () => [...tasks].sort((a, b) => byTitle.compare(a.title ?? '', b.title ?? '')),
    [tasks],
  );
  return (
    <CardTable
      headers={HEADERS}
      items={sorted}
      rowHeight={ROW}
      draw={(task) => <TaskListItem key={task.id} task={task} {...actions} />}
    />
  );
}
