import { memo, useDeferredValue } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { formatMinutesToTime } from '@/core/format/durations';
import { findOption } from '@/core/inputs/optionLookup';
import { PortalLaunchCell } from '@/core/portal/PortalLaunchCell';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { OptionItem } from '@/core/types/optionItem';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskLink } from '@/tasks/board/kanban/TaskLink';
import { useTaskLookups, type TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { formatSheetDate, targetToneOf } from '@/tasks/sheet/shared/dueDates';
import { assigneeListOf, getDisplayName } from '@/tasks/sheet/shared/sheetNames';
import { SheetAvatars } from '@/tasks/sheet/widgets/SheetAvatars';
import { FALLBACK_COLOR } from '@/tasks/sheet/widgets/statusOption';
import { joinPeople } from '../filters/joinPeople';
import { canDeleteTasks } from './canDeleteTasks';
import { getBillingStatusColor } from './getBillingStatusColor';
import { getFeeDetails } from './getFeeDetails';
import { isTaskDone } from './isTaskDone';
import { StaticPill } from './StaticPill';
import { TaskListTagCell } from './TaskListTagCell';

export interface TaskListRowProps {
  task: TaskListEntry;
  /** Marks the portal cell as a test. */
  gstTestRow: boolean;
  invoiceStatuses: readonly OptionItem<number>[];
  onOpenTask: (taskId: number) => void;
  onDelete: (taskId: number) => void;
}

const edit = [permissions.edit];
const remove = [permissions.delete];
const noTags: never[] = [];

/** One task of the register. */
export const TaskListRow = memo(function TaskListRow(props: TaskListRowProps) {
  // The lists arrive one by one while the page opens; the rows take them in together.
  const { users, reviewers, statusList } = useDeferredValue(useTaskLookups());
  return <RowCells {...props} users={users} reviewers={reviewers} statusList={statusList} />;
});

/** Apart from the row, so that the arrival of lists which no cell reads draws nothing. */
const RowCells = memo(function RowCells({
  task,
  gstTestRow,
  invoiceStatuses,
  onOpenTask,
  onDelete,
  users,
  reviewers,
  statusList,
}: TaskListRowProps & Pick<TaskLookups, 'users' | 'reviewers' | 'statusList'>) {
  const { t, i18n } = useTranslation();
  const { id, title = '', clientName = '', status, invoiceStatusId } = task;
  const billing = findOption(invoiceStatuses, invoiceStatusId);
  const { totalFees, pendingFees } = getFeeDetails(task);
  const isDone = isTaskDone(task, statusList);
  const people = joinPeople(users, reviewers);
  const reviewerNames = (task.taskReviewers ?? []).map(({ reviewerId }) =>
    getDisplayName(reviewerId, people),
  );
  return (
    <tr className="task-list-row" data-task={id}>
      <td className="task-list-number">
        <TaskLink taskId={id} openTask={onOpenTask}>
          {id}
        </TaskLink>
      </td>
      <td data-tour="tlist-row-title">
        <TaskLink taskId={id} className="task-list-title" title={title} openTask={onOpenTask}>
          {title}
        </TaskLink>
      </td>
      <td title={clientName}>{clientName}</td>
      <td data-tour="tlist-row-gst">
        <PortalLaunchCell
          clientId={Number(task.clientId ?? 0)}
          clientName={clientName}
          taskId={id}
          testStub={gstTestRow}
        />
      </td>
      <td title={task.contactPersonName} data-tour="tlist-row-contact">
        {task.contactPersonName}
      </td>
      <td title={task.projectName}>{task.projectName}</td>
      <td data-tour="tlist-row-status">
        {status ? <StaticPill label={status} color={task.statusColor || FALLBACK_COLOR} /> : <None />}
      </td>
      <td data-tour="tlist-row-assignee">
        <SheetAvatars names={assigneeListOf(task, users)} showFirstName />
      </td>
      <td data-tour="tlist-row-reviewer">
        <SheetAvatars names={reviewerNames} showFirstName />
      </td>
      <td title={task.teamName}>{task.teamName}</td>
      <td data-tour="tlist-row-tags">
        <TaskListTagCell tags={task.tags ?? noTags} />
      </td>
      <td className={Number(task.days) < 0 && !isDone ? 'is-late' : 'is-upcoming'} data-tour="tlist-row-due">
        {task.due}
      </td>
      <td className="task-list-number" data-tour="tlist-row-remaining">
        {formatMinutesToTime(task.remainingMinutes)}
      </td>
      <td data-tour="tlist-row-billing">
        {billing ? (
          <StaticPill label={billing.label} color={getBillingStatusColor(billing.label)} />
        ) : (
          <None />
        )}
      </td>
      <td className="task-list-number task-list-amount" data-tour="tlist-row-fees">
        {totalFees || ''}
      </td>
      <td className="task-list-number task-list-amount">{pendingFees || ''}</td>
      <td className="task-list-billable" data-tour="tlist-row-billable">
        {task.isBillable ? '✓' : '✗'}
      </td>
      <td className="task-list-date">{formatSheetDate(task.startDate, i18n.language)}</td>
      <td className={`task-list-date is-${targetToneOf(task, isDone)}`} data-tour="tlist-row-target">
        {formatSheetDate(task.targetDate, i18n.language)}
      </td>
      <td className="task-list-col-actions">
        <span data-tour="tlist-row-actions">
          <AccessEditIconButton
            featureCode={features.Task}
            permission={edit}
            title={t('actionLegend.viewEdit')}
            onClick={(event) => {
              event.stopPropagation();
              onOpenTask(id);
            }}
          />
          <AccessDeleteIconButton
            featureCode={features.Task}
            permission={remove}
            hasLegacyPermission={canDeleteTasks()}
            title={`${t('actionLegend.delete')} ${id} | ${title}`}
            onClick={(event) => {
              event.stopPropagation();
              onDelete(id);
            }}
          />
        </span>
      </td>
    </tr>
  );
});

const None = () => <span className="task-list-none">—</span>;
