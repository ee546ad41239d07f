/*
 * Lists the columns of the task sheet in their order and works out the value by which a task is
 * sorted in each. sortValueOf takes the lookups once and returns a function for a task and a
 * column: names come from the lookups, dates become timestamps and a status becomes its place in
 * statusOptions.
 */
import type { TextKey } from '@/catalogue/textKey';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { toLocalDate } from '@/core/format/dates';
import type { FilterColumn } from './sheetFilters';
import { assigneeNamesOf, clientNameOf, projectNameOf } from '@/core/sheet/names/taskNames';
import type { SortState, SortValue } from '@/core/sheet/table/sheetSort';

export type SheetColumn = FilterColumn | 'id' | 'startDate' | 'targetDate';
export type SheetSort = SortState<SheetColumn>;

interface ColumnEntry {
  key: SheetColumn;
  labelKey: TextKey;
  /**
   * Left out for the id and the two dates, which are not among the filter columns.
   */
  filter?: FilterColumn;
}

/** The columns between the tick boxes and the portals. */
export const columns: ColumnEntry[] = [
  { key: 'id', labelKey: 'taskSheet.colId' },
  { key: 'client', labelKey: 'taskSheet.colClient', filter: 'client' },
  { key: 'project', labelKey: 'taskSheet.colProject', filter: 'project' },
  { key: 'title', labelKey: 'taskSheet.colTitle', filter: 'title' },
  { key: 'assignee', labelKey: 'taskSheet.colAssignee', filter: 'assignee' },
  { key: 'startDate', labelKey: 'taskSheet.colStartDate' },
  { key: 'targetDate', labelKey: 'taskSheet.colTargetDate' },
  { key: 'status', labelKey: 'taskSheet.colStatus', filter: 'status' },
];

/** With the tick boxes, the portals and the actions. */
export const COLUMN_COUNT = columns.length + 3;

/** What a task sorts by in each column: what its cell shows, and for the status the company's order. */
export function sortValueOf(lookups: TaskLookups): (task: TaskListEntry, column: SheetColumn) => SortValue {
  const { clients, projects, users, statusOptions } = lookups;
  // Built once so that comparing tasks needs no search. With option values 4, 1 and 7, status 1
  // gives place 1 and status 7 gives place 2; a status that isn't an option gives undefined.
  const places = new Map(statusOptions.map(({ value }, place) => [value, place]));
  return (task, column) => {
    switch (column) {
      case 'id':
        return task.id || 0;
      case 'client':
        return clientNameOf(task, clients);
      case 'project':
        return projectNameOf(task, projects);
      case 'title':
        return task.title ?? '';
      case 'assignee':
        return assigneeNamesOf(task, users);
      case 'status':
        return places.get(Number(task.statusId));
      default:
        // Just startDate and targetDate get here, so the column's key is also the name of the
        // task's field. A new column needs a case of its own unless that holds for it too.
        return toLocalDate(task[column])?.getTime();
    }
  };
}
