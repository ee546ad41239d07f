/*
 * Draws one task for reading: a tick box where selecting is possible, the cells `cellsOf` makes
 * from `columns`, and the buttons to edit and to open it. The row keeps no state and reports each
 * action with the task's id.
 */
import { memo } from 'react';
import { withAccess } from '@/core/access/withAccess';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import { cellsOf } from '@/core/sheet/columns/cellsOf';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { columns, type ShownSheetTask } from '@/tasks/sheet/list/sheetColumns';

export interface TaskSheetRowProps extends ShownSheetTask {
  task: TaskListEntry;
  isHighlighted: boolean;
  isSelectable: boolean;
  isSelected: boolean;
  /**
   * The handlers take the id, so one function serves every row and `memo` isn't defeated by a new
   * closure for each.
   */
  onToggleSelect: (taskId: number) => void;
  onEdit: (taskId: number) => void;
}

/**
 * Wrapped once at module level: made inside the row, it would be a new component type on each
 * render and its button would be mounted again.
 */
export const AccessRowEditButton = withAccess(EditIconPlainButton, {
  feature: features.Task,
  permissions: [permissions.edit],
});

/** One task of the sheet. All that it is drawn with must be stable: thousands of rows stand in one table. */
export const TaskSheetRow = memo(function TaskSheetRow({
  task,
  isHighlighted,
  isSelectable,
  isSelected,
  onToggleSelect,
  onEdit,
  ...shown
}: TaskSheetRowProps) {
  const { id, title = '' } = task;
  // Both are only read here and stay in `shown`, which goes on whole to `cellsOf`.
  const { t, openTask } = shown;
  const marks = `${isHighlighted ? 'is-highlighted' : ''} ${isSelected ? 'is-selected' : ''}`;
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
      {cellsOf(columns, task, shown)}
      <td className="col-actions">
        <span className="sheet-actions" role="group" aria-label={title} data-tour="tsheet-row-actions">
          <AccessRowEditButton title={t('taskSheet.editRow')} onClick={() => onEdit(id)} />
          <button
            type="button"
            className="sheet-action"
            title={t('taskSheet.openTask')}
            aria-label={t('taskSheet.openTask')}
            onClick={() => openTask(id)}
          >
            <span className="sheet-dots" aria-hidden />
          </button>
        </span>
      </td>
    </tr>
  );
});
