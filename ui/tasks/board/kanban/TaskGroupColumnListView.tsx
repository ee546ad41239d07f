/*
 * Draws a group's tasks as one table sorted by title, leaving each row to TaskListItem.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { CardTable } from '@/core/board/CardTable';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { CardActions } from './cardActions';
import { TaskListItem } from './TaskListItem';

interface Props extends CardActions {
  tasks?: readonly TaskListEntry[];
}

/**
 * The order must match the cells of TaskListItem, which draws nine, one below each header.
 */
const HEADERS = [
  'columnDefs.id',
  'columnDefs.title',
  'buttons.clientName',
  'columnDefs.tags',
  'columnDefs.status',
  'columnDefs.assignee',
  'columnDefs.dueDate',
  'buttons.completedTime',
  'common.comments',
] as const;
const ROW = 51;
/**
 * Built once, since making a collator for each comparison would be costly.
 */
const byTitle = new Intl.Collator();

/** A group as one table, by title. */
export function TaskGroupColumnListView({ tasks = [], ...actions }: Props) {
  const { t } = useTranslation();
  // Sorting works in place, so a copy protects the array owned by the caller. A missing title
  // counts as empty text and comes first.
  const sorted = useMemo(
    () => [...tasks].sort((a, b) => byTitle.compare(a.title ?? '', b.title ?? '')),
    [tasks],
  );
  return (
    <CardTable
      headers={HEADERS.map((key) => t(key))}
      items={sorted}
      rowHeight={ROW}
      draw={(task) => <TaskListItem key={task.id} task={task} {...actions} />}
    />
  );
}
