/*
 * Describes for each column of the task sheet how it is labelled, sorted, filtered, drawn and
 * edited. The columns for id, client, project, title and assignee come from the shared ones and
 * are given an edit cell here; dates, status and portals are defined in full. A cell function gets
 * the task and what ShownSheetTask holds, while an edit cell gets no task in the new row. A picked
 * status leaves through changeStatus, and a refusal comes back as another statusEpoch.
 */
import type { TFunction } from 'i18next';
import { toLocalDate } from '@/core/format/dates';
import { PortalLaunchCell } from '@/core/portal/PortalLaunchCell';
import { formatSheetDate, targetToneOf } from '@/core/sheet/cells/dueDates';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import { coloured } from '@/core/sheet/columns/filterOptions';
import type { SheetColumn } from '@/core/sheet/columns/sheetColumn';
import {
  assigneeColumn,
  clientColumn,
  idColumn,
  projectColumn,
  titleColumn,
  type ShownTask,
} from '@/core/sheet/columns/taskColumns';
import { assigneeListOf, clientNameOf } from '@/core/sheet/names/taskNames';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import { TITLE_LENGTH } from '@/core/text/taskTitle';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import {
  assigneeSelect,
  clientSelect,
  dayInput,
  projectSelect,
  textInput,
  type TypedCell,
} from './cellEditors';

/** What the cells of this sheet are drawn with besides the task; `ShownTask` is what all sheets of tasks need. */
export interface ShownSheetTask extends ShownTask, Pick<TaskLookups, 'statusList'> {
  /** How often a status change of the task was refused; each time the pill goes back. */
  statusEpoch: number;
  canChangeStatus: boolean;
  today: Date;
  language: string;
  t: TFunction;
  changeStatus: (task: TaskListEntry, statusId: number) => void;
}

/**
 * The draft and the edited row are built from the columns whose edit has both a field and a read
 * function. The edit cells of id, status and portals have neither, so these columns add nothing to
 * a SheetEdit.
 */
interface TaskColumn extends SheetColumn<TaskListEntry, TaskLookups, ShownSheetTask> {
  /** In the row that is edited and in the new one. */
  edit: TypedCell;
}

/** The columns between the tick boxes and the actions. */
export const columns: readonly TaskColumn[] = [
  {
    ...idColumn,
    edit: {
      // The new row has no task and therefore no id yet, so it shows a translated text in its
      // place.
      cell: (task, { t }) => ({
        className: 'sheet-id',
        children: task ? task.id : t('taskSheet.newRowId'),
      }),
    },
  },
  { ...clientColumn, edit: clientSelect },
  { ...projectColumn, edit: projectSelect },
  {
    ...titleColumn,
    edit: textInput('title', 'taskSheet.colTitle', {
      placeholder: 'taskSheet.titlePlaceholder',
      maxLength: TITLE_LENGTH,
    }),
  },
  {
    ...assigneeColumn,
    edit: assigneeSelect,
    // Must stand after the spread, or a cell that comes with assigneeColumn would win over this
    // one.
    cell: (task, { users }) => ({
      children: <SheetAvatars names={assigneeListOf(task, users)} showFirstName />,
      tour: 'tsheet-row-assignee',
    }),
  },
  {
    key: 'startDate',
    label: 'taskSheet.colStartDate',
    edit: dayInput('startDate', 'taskSheet.colStartDate'),
    // Sorts by the timestamp and not by the shown text, which need not be in the order of the
    // calendar.
    sortBy: ({ startDate }) => toLocalDate(startDate)?.getTime(),
    filter: false,
    cell: ({ startDate }, { language }) => ({
      className: 'sheet-date',
      children: formatSheetDate(startDate, language),
    }),
  },
  {
    key: 'targetDate',
    label: 'taskSheet.colTargetDate',
    edit: dayInput('targetDate', 'taskSheet.colTargetDate'),
    sortBy: ({ targetDate }) => toLocalDate(targetDate)?.getTime(),
    filter: false,
    cell: (task, { statusList, today, language }) => {
      // What counts is the master status behind the firm's own status, so several statuses of the
      // firm can mean done. Number() lets an id that comes as text match too.
      const isDone = statusList.some(
        ({ id, masterId }) => id === Number(task.statusId) && masterId === taskMasterStatusEnum.Done,
      );
      return {
        className: `sheet-date is-${targetToneOf(task, isDone, today)}`,
        children: formatSheetDate(task.targetDate, language),
        tour: 'tsheet-row-target',
      };
    },
  },
  {
    key: 'status',
    label: 'taskSheet.colStatus',
    // In the firm's order.
    sortBy: ({ statusId }, { statusOptions }) => {
      // findIndex gives -1 for a status that isn't offered, which as a number would rank before
      // the first place, 0. It is turned into undefined to say that there is no place.
      const place = statusOptions.findIndex(({ value }) => value === Number(statusId));
      return place < 0 ? undefined : place;
    },
    filter: {
      valuesOf: ({ statusId }) => [Number(statusId)],
      // The entry with id 0 can't be chosen as a filter, but the pills below still get the whole
      // statusList.
      options: ({ statusList }) => coloured(statusList.filter(({ id }) => id !== 0)),
    },
    // Task 12 with status 3 has the key 12-3-0 at first. After a refused change its status is
    // still 3, but the epoch makes the key 12-3-1, and React mounts a new pill in place of the one
    // that holds the refused pick.
    cell: (task, { statusList, statusEpoch, canChangeStatus, changeStatus, t }) => ({
      children: (
        <SheetStatusPill
          // A pill keeps what was picked in it; another key makes it show the task's own status again.
          key={`${task.id}-${task.statusId}-${statusEpoch}`}
          statusId={task.statusId}
          statusOptions={statusList}
          fallbackLabel={task.status}
          readOnly={!canChangeStatus}
          ariaLabel={`${t('taskSheet.colStatus')}: ${task.title ?? ''}`}
          onStatusChange={(chosen) => changeStatus(task, chosen)}
        />
      ),
      tour: 'tsheet-row-status',
    }),
    edit: {
      // The status isn't part of what is typed: an edited row shows it read-only, and the new row
      // shows a fixed mark instead of a pill.
      cell: (task, { statusList, t }) => ({
        children: task ? (
          <SheetStatusPill
            statusId={task.statusId}
            statusOptions={statusList}
            fallbackLabel={task.status}
            readOnly
          />
        ) : (
          <span className="task-sheet-new">
            <i />
            {t('taskSheet.newTask')}
          </span>
        ),
      }),
    },
  },
  {
    key: 'portals',
    label: 'gstPortal.column',
    sortBy: false,
    filter: false,
    edit: { cell: () => ({ children: null }) },
    // A task without a client hands on 0 as its client id.
    cell: (task, { clients }) => ({
      children: (
        <PortalLaunchCell
          clientId={Number(task.clientId ?? 0)}
          clientName={clientNameOf(task, clients)}
          taskId={task.id}
        />
      ),
    }),
  },
];

/** With the tick boxes and the actions. */
export const COLUMN_COUNT = columns.length + 2;
