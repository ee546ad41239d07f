import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { GST_TEST_ROWS } from '@/core/portal/PortalLaunchCell';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { COLUMN_COUNT } from '../filters/columns';
import { TaskListRow, type TaskListRowProps } from './TaskListRow';

interface Props extends Pick<TaskListRowProps, 'invoiceStatuses' | 'onOpenTask' | 'onDelete'> {
  tasks: readonly TaskListEntry[];
  isFetching: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

/** The rows of a page, or why there are none. */
export const TaskListRows = memo(function TaskListRows({
  tasks,
  isFetching,
  hasFailed,
  onRetry,
  ...row
}: Props) {
  const { t } = useTranslation();
  return (
    <tbody>
      {tasks.map((task, place) => (
        <TaskListRow key={task.id} task={task} gstTestRow={place < GST_TEST_ROWS} {...row} />
      ))}
      {tasks.length === 0 && !isFetching && (
        <tr>
          <td colSpan={COLUMN_COUNT} className="task-list-empty">
            <div>
              {hasFailed ? t('tasks.loadErrorToast') : t('taskSheet.noTasks')}
              {hasFailed && (
                <button type="button" className="button button-outline-primary" onClick={() => onRetry()}>
                  Try again
                </button>
              )}
            </div>
          </td>
        </tr>
      )}
    </tbody>
  );
});
