/*
 * Draws the edit and delete buttons at the end of a task's row. A button appears only if actions
 * holds a name for it, and that name is also its title; a click hands the task's id to the table's
 * callback.
 */
import { memo } from 'react';
import { isolated } from '@/catalogue/isolated';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';

export interface RowActionsProps {
  taskId: number;
  title: string;
  /** The names of what the user may do with a task. */
  actions: { edit?: string; remove?: string };
  onOpenTask: (taskId: number) => void;
  onDelete: (taskId: number) => void;
}

export const RowActions = memo(function RowActions({
  taskId,
  title,
  actions: { edit, remove },
  onOpenTask,
  onDelete,
}: RowActionsProps) {
  return (
    <span role="group" aria-label={title} data-tour="tlist-row-actions">
      {edit && (
        <EditIconButton
          title={edit}
          onClick={(event) => {
            // Keeps the click from also reaching handlers of the row or table around the button.
            event.stopPropagation();
            onOpenTask(taskId);
          }}
        />
      )}
      {remove && (
        <DeleteIconButton
          title={`${remove} ${taskId} | ${isolated(title)}`}
          onClick={(event) => {
            event.stopPropagation();
            onDelete(taskId);
          }}
        />
      )}
    </span>
  );
});
