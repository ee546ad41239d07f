/*
 * Draws one task as a table row: a cell for each entry of columns, then the cell with the actions.
 * The row first derives the billing status, the fees and whether the task is done, then builds the
 * cells by column key, and cellsInOrder brings them into the order the header uses. Names of
 * people are resolved against the shared users and reviewers, with the task's own names as a
 * fallback. Opening and deleting go back to the table through onOpenTask and onDelete.
 */
import { memo, type ReactElement } from 'react';
import { dueInWords } from '@/core/format/dueInWords';
import { formatMinutesToTime } from '@/core/format/durations';
import { findOption } from '@/core/controls/selects/optionLookup';
import { PortalLaunchCell } from '@/core/portal/PortalLaunchCell';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskLink } from '@/tasks/board/kanban/TaskLink';
import type { TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { formatSheetDate, targetToneOf } from '@/core/sheet/cells/dueDates';
import { assigneeListOf, reviewerListOf } from '@/core/sheet/names/taskNames';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { FALLBACK_COLOR } from '@/core/sheet/cells/statusOption';
import { cellsInOrder } from '@/core/sheet/table/cellsInOrder';
import { columns, type ColumnKey } from '../filters/columns';
import { peopleOnTasks } from '../filters/joinPeople';
import { getBillingStatusColor } from '@/core/sheet/cells/getBillingStatusColor';
import { getFeeDetails } from './getFeeDetails';
import { isTaskDone } from './isTaskDone';
import { RowActions, type RowActionsProps } from './RowActions';
import { StaticPill } from '@/core/sheet/cells/StaticPill';
import { TaskListTagCell } from './TaskListTagCell';

/**
 * The row is memoized, so the table should pass the same lists, actions and callbacks from one
 * render to the next; a fresh object in any of them redraws every row.
 */
export interface TaskListRowProps
  extends
    Pick<RowActionsProps, 'actions' | 'onOpenTask' | 'onDelete'>,
    Pick<TaskLookups, 'users' | 'reviewers' | 'statusList'> {
  task: TaskListEntry;
  /** Marks the portal cell as a test. */
  gstTestRow: boolean;
  invoiceStatuses: readonly OptionItem<number>[];
  language: string;
}

/**
 * One shared array for tasks without tags: writing [] in the cell would give TaskListTagCell a new
 * prop on each render.
 */
const noTags: never[] = [];
/**
 * Gets only plain values from the row, so it is skipped when the row redraws for another reason,
 * such as a new user list.
 */
const PortalCell = memo(PortalLaunchCell);

/**
 * One task of the register. What all rows have in common comes from the table: a page is drawn at
 * once, and anything worked out here is worked out for every row of it.
 */
export const TaskListRow = memo(function TaskListRow({
  task,
  gstTestRow,
  invoiceStatuses,
  users,
  reviewers,
  statusList,
  language,
  actions,
  onOpenTask,
  onDelete,
}: TaskListRowProps) {
  // The defaults stand in for undefined only; a null would pass through.
  const { id, title = '', clientName = '', status, invoiceStatusId } = task;
  // Finds the task's billing status among the options; without a match the cell shows the dash.
  const billing = findOption(invoiceStatuses, invoiceStatusId);
  const { totalFees, pendingFees } = getFeeDetails(task);
  // A finished task is not marked as late: with days at -2 the due cell is "is-late" while the
  // task is open and "is-upcoming" once it is done. Missing days become NaN, which is not below 0,
  // and so count as upcoming too.
  const isDone = isTaskDone(task, statusList);
  // The Record type makes the compiler ask for a cell for every key in columns, so a new column
  // needs an entry here; the order of the entries doesn't matter. Fees of 0 leave their cells
  // empty. The reviewer cell calls peopleOnTasks in every row, which stays cheap because
  // joinPeople remembers its result for the same two lists: 50 rows join them once.
  const cells: Record<ColumnKey, ReactElement> = {
    id: (
      <td className="task-list-number">
        <TaskLink taskId={id} openTask={onOpenTask}>
          {id}
        </TaskLink>
      </td>
    ),
    title: (
      <td data-tour="tlist-row-title">
        <TaskLink taskId={id} className="task-list-title" title={title} openTask={onOpenTask}>
          {title}
        </TaskLink>
      </td>
    ),
    client: <td title={clientName}>{clientName}</td>,
    gstPortal: (
      <td data-tour="tlist-row-gst">
        <PortalCell
          clientId={Number(task.clientId ?? 0)}
          clientName={clientName}
          taskId={id}
          testStub={gstTestRow}
        />
      </td>
    ),
    contact: (
      <td title={task.contactPersonName} data-tour="tlist-row-contact">
        {task.contactPersonName}
      </td>
    ),
    project: <td title={task.projectName}>{task.projectName}</td>,
    status: (
      <td data-tour="tlist-row-status">
        {status ? <StaticPill label={status} color={task.statusColor || FALLBACK_COLOR} /> : none}
      </td>
    ),
    assignee: (
      <td data-tour="tlist-row-assignee">
        <SheetAvatars names={assigneeListOf(task, users)} showFirstName />
      </td>
    ),
    reviewer: (
      <td data-tour="tlist-row-reviewer">
        <SheetAvatars names={reviewerListOf(task, peopleOnTasks(users, reviewers))} showFirstName />
      </td>
    ),
    team: <td title={task.teamName}>{task.teamName}</td>,
    tags: (
      <td data-tour="tlist-row-tags">
        <TaskListTagCell tags={task.tags ?? noTags} />
      </td>
    ),
    due: (
      <td className={Number(task.days) < 0 && !isDone ? 'is-late' : 'is-upcoming'} data-tour="tlist-row-due">
        {dueInWords(task.due, task.days)}
      </td>
    ),
    remaining: (
      <td className="task-list-number" data-tour="tlist-row-remaining">
        {formatMinutesToTime(task.remainingMinutes)}
      </td>
    ),
    billing: (
      <td data-tour="tlist-row-billing">
        {billing ? <StaticPill label={billing.label} color={getBillingStatusColor(billing.label)} /> : none}
      </td>
    ),
    totalFees: (
      <td className="task-list-number task-list-amount" data-tour="tlist-row-fees">
        {totalFees || ''}
      </td>
    ),
    pendingFees: <td className="task-list-number task-list-amount">{pendingFees || ''}</td>,
    billable: (
      <td className="task-list-billable" data-tour="tlist-row-billable">
        {task.isBillable ? '✓' : '✗'}
      </td>
    ),
    startDate: <td className="sheet-date">{formatSheetDate(task.startDate, language)}</td>,
    targetDate: (
      <td className={`sheet-date is-${targetToneOf(task, isDone)}`} data-tour="tlist-row-target">
        {formatSheetDate(task.targetDate, language)}
      </td>
    ),
  };
  // The actions cell is not part of columns; it is the one that COLUMN_COUNT adds, making 19 + 1 =
  // 20 cells.
  return (
    <tr className="task-list-row" data-task={id}>
      {cellsInOrder(columns, cells)}
      <td className="task-list-col-actions">
        <RowActions taskId={id} title={title} actions={actions} onOpenTask={onOpenTask} onDelete={onDelete} />
      </td>
    </tr>
  );
});

/**
 * May stand below the component, since it is read only when a row renders, after the module has
 * run. All empty status and billing cells share this one element.
 */
const none = <span className="task-list-none">—</span>;
