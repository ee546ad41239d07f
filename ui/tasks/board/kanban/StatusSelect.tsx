/*
 * Draws the status of one task as a dropdown filled from the shared lookups and hands a choice to
 * the taskUpdate of its caller. It keeps no state: the value comes from the task, so a choice
 * stays invisible until a task with the new status is passed in.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { BasicDropdownV2 } from '@/core/controls/selects/BasicDropdownV2';
import { TaskCardActions } from '@/core/tables/taskBoardTables';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { CardActions } from './cardActions';

interface Props {
  task: TaskListEntry;
  /**
   * Left out for the copy of a card that is being carried; a choice then does nothing.
   */
  taskUpdate?: CardActions['taskUpdate'];
}

/** Shows the status the server knows; a new one shows once the board has been read again. */
export function StatusSelect({ task, taskUpdate }: Props) {
  const { t } = useTranslation();
  const { statusOptions } = useTaskLookups();
  const canChange = useCanChangeStatus();
  return (
    <BasicDropdownV2
      id={useId()}
      name="status"
      ariaLabel={t('spoken.statusOfTask', { id: task.id })}
      data={statusOptions}
      currentValue={task.statusId}
      disabled={!canChange}
      onValueChange={({ target }) => taskUpdate?.(TaskCardActions.StatusChange, target.value, task)}
    />
  );
}
