/*
 * Describes the columns shared by task sheets as plain objects, each joining the heading, sort
 * value, filter and cell of one column. Tasks carry ids, so names are looked up in the `TaskLists`
 * handed in with each call, and nothing is stored here. Filters compare ids, while sorting and
 * cells use the names.
 */
import type { MouseEvent } from 'react';
import { foldedTitleOf } from '@/core/text/matchesText';
import type { Client } from '@/core/types/client';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Project } from '@/core/types/project';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { SheetAvatars } from '../cells/SheetAvatars';
import { assigneeListOf, clientNameOf, projectNameOf } from '../names/taskNames';
import { named, people } from './filterOptions';
import { textCell, type SheetColumn } from './sheetColumn';

/** The lists in which a task's names stand. */
export interface TaskLists {
  clients: readonly Client[];
  projects: readonly Project[];
  users: readonly CompanyUser[];
}

/** What their cells are drawn with. */
export interface ShownTask extends TaskLists {
  /**
   * Since this extends `TaskLists`, the same name functions serve `sortBy`, which gets the lists,
   * and `cell`, which gets this.
   */
  openTask: (taskId: number) => void;
}

type TaskColumn = SheetColumn<TaskListEntry, TaskLists, ShownTask>;

const clientName = (task: TaskListEntry, { clients }: TaskLists) => clientNameOf(task, clients);
const projectName = (task: TaskListEntry, { projects }: TaskLists) => projectNameOf(task, projects);

/** The columns that all sheets of tasks have. */
export const idColumn = {
  key: 'id',
  label: 'taskSheet.colId',
  sortBy: ({ id }) => id,
  filter: false,
  cell: ({ id }) => ({ className: 'sheet-id', children: id }),
} satisfies TaskColumn;

export const clientColumn = {
  key: 'client',
  label: 'taskSheet.colClient',
  sortBy: clientName,
  filter: {
    // The ticked ids are looked up in a Set, where "12" and 12 differ, so the id is made a number
    // like the option's value. A null id becomes 0, which `named` leaves out of the options, so
    // such a task fails once a client is ticked.
    valuesOf: ({ clientId }) => [Number(clientId)],
    options: ({ clients }) => named(clients),
  },
  cell: (task, lists) => textCell(clientName(task, lists)),
} satisfies TaskColumn;

export const projectColumn = {
  key: 'project',
  label: 'taskSheet.colProject',
  sortBy: projectName,
  filter: {
    valuesOf: ({ projectId }) => [Number(projectId)],
    options: ({ projects }) => named(projects),
  },
  cell: (task, lists) => textCell(projectName(task, lists)),
} satisfies TaskColumn;

export const titleColumn = {
  key: 'title',
  label: 'taskSheet.colTitle',
  sortBy: ({ title }) => title,
  filter: { textOf: foldedTitleOf, placeholder: 'taskSheet.filterTitlePlaceholder' },
  cell: ({ id, title }, { openTask }) => ({
    className: 'sheet-text',
    children: (
      <a
        href="#"
        className="sheet-title"
        title={title}
        data-tour="tsheet-row-title"
        onClick={(event: MouseEvent) => {
          // Without this, the "#" link would change the address and scroll the page to its top.
          event.preventDefault();
          openTask(id);
        }}
      >
        {title}
      </a>
    ),
  }),
} satisfies TaskColumn;

export const assigneeColumn = {
  key: 'assignee',
  label: 'taskSheet.colAssignee',
  // Sorts by the same names, in the same order, that the cell shows, joined into one text.
  sortBy: (task, { users }) => assigneeListOf(task, users).join(', '),
  filter: {
    // One match is enough: a task with assignees 4 and 9 passes when only 9 is ticked. A task
    // without assignees gives an empty list and fails as soon as anyone is ticked.
    valuesOf: ({ taskAssignees }) => (taskAssignees ?? []).map(({ assigneeId }) => Number(assigneeId)),
    options: ({ users }) => people(users),
  },
  cell: (task, { users }) => ({ children: <SheetAvatars names={assigneeListOf(task, users)} /> }),
} satisfies TaskColumn;
