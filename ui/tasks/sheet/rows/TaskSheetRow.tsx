import { memo, type ReactElement } from 'react';
import { withAccess } from '@/core/access/withAccess';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import { PortalLaunchCell } from '@/core/portal/PortalLaunchCell';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { columns, type SheetColumn } from '@/tasks/sheet/list/sheetColumns';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { formatSheetDate, targetToneOf } from '@/core/sheet/cells/dueDates';
import { assigneeListOf, clientNameOf, projectNameOf } from '@/core/sheet/names/taskNames';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { taskCells } from '@/core/sheet/cells/taskCells';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import { cellsInOrder } from '@/core/sheet/table/cellsInOrder';

export interface TaskSheetRowProps {
  task: TaskListEntry;
  /** How often a status change of the task was refused; each time the pill goes back. */
  statusEpoch: number;
  isHighlighted: boolean;
  isSelectable: boolean;
  isSelected: boolean;
  language: string;
  today: Date;
  editLabel: string;
  openLabel: string;
  statusLabel: string;
  onToggleSelect: (taskId: number) => void;
  onStatusChange: (task: TaskListEntry, statusId: number) => void;
  onOpenTask: (taskId: number) => void;
  onEdit: (taskId: number) => void;
}

export const AccessRowEditButton = withAccess(EditIconPlainButton, {
  feature: features.Task,
  permissions: [permissions.edit],
});

/**
 * One task of the sheet. Its callbacks must be stable: thousands of rows stand in one table. Texts that
 * are the same in all of them come from the table, which asks for them once.
 */
export const TaskSheetRow = memo(function TaskSheetRow({
  task,
  statusEpoch,
  isHighlighted,
  isSelectable,
  isSelected,
  language,
  today,
  editLabel,
  openLabel,
  statusLabel,
  onToggleSelect,
  onStatusChange,
  onOpenTask,
  onEdit,
}: TaskSheetRowProps) {
  const { clients, projects, users, statusList } = useTaskLookups();
  const { id, title = '', statusId, status } = task;
  const clientName = clientNameOf(task, clients);
  const projectName = projectNameOf(task, projects);
  const canChange = useCanChangeStatus();
  const isDone = statusList.some(
    (known) => known.id === Number(statusId) && known.masterId === taskMasterStatusEnum.Done,
  );

  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${isSelected ? 'is-selected' : ''}`;
  const cells: Record<SheetColumn, ReactElement> = {
    ...taskCells({ id, clientName, projectName, title, onOpen: onOpenTask, tour: 'tsheet-row-title' }),
    assignee: (
      <td data-tour="tsheet-row-assignee">
        <SheetAvatars names={assigneeListOf(task, users)} showFirstName />
      </td>
    ),
    startDate: <td className="sheet-date">{formatSheetDate(task.startDate, language)}</td>,
    targetDate: (
      <td className={`sheet-date is-${targetToneOf(task, isDone, today)}`} data-tour="tsheet-row-target">
        {formatSheetDate(task.targetDate, language)}
      </td>
    ),
    status: (
      <td data-tour="tsheet-row-status">
        <SheetStatusPill
          // A pill keeps what was picked in it; another key makes it show the task's own status again.
          key={`${id}-${statusId}-${statusEpoch}`}
          statusId={statusId}
          statusOptions={statusList}
          fallbackLabel={status}
          readOnly={!canChange}
          ariaLabel={`${statusLabel}: ${title}`}
          onStatusChange={(chosen) => onStatusChange(task, chosen)}
        />
      </td>
    ),
  };
  return (
    <tr className={`sheet-row ${marks}`} data-task={id}>
      <td className="sheet-tick">
        {isSelectable && (
          <input
            type="checkbox"
            aria-label={`${id} ${title}`}
            checked={isSelected}
            onChange={() => onToggleSelect(id)}
          />
        )}
      </td>
      {cellsInOrder(columns, cells)}
      <td>
        <PortalLaunchCell clientId={Number(task.clientId ?? 0)} clientName={clientName} taskId={id} />
      </td>
      <td>
        <span className="sheet-actions" role="group" aria-label={title} data-tour="tsheet-row-actions">
          <AccessRowEditButton title={editLabel} width={15} height={15} onClick={() => onEdit(id)} />
          <button
            type="button"
            className="sheet-action"
            title={openLabel}
            aria-label={openLabel}
            onClick={() => onOpenTask(id)}
          >
            <span className="sheet-dots" aria-hidden />
          </button>
        </span>
      </td>
    </tr>
  );
});
