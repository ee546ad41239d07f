import { memo, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { GST_TEST_ROWS } from '@/core/portal/PortalLaunchCell';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { SheetBody } from '@/tasks/sheet/rows/SheetBody';
import { COLUMN_COUNT } from '../filters/columns';
import { TaskListRow, type TaskListRowProps } from './TaskListRow';

interface Props extends Pick<TaskListRowProps, 'invoiceStatuses' | 'onOpenTask' | 'onDelete'> {
  scroller: RefObject<HTMLElement | null>;
  tasks: readonly TaskListEntry[];
  isFetching: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

const noGroups: ReadonlySet<string> = new Set();

/** The rows of a page, or why there are none. */
export const TaskListRows = memo(function TaskListRows({
  scroller,
  tasks,
  isFetching,
  hasFailed,
  onRetry,
  ...row
}: Props) {
  const { t } = useTranslation();
  const tests = tasks.slice(0, GST_TEST_ROWS);
  return (
    <tbody>
      <SheetBody
        tasks={tasks}
        collapsed={noGroups}
        onToggleGroup={() => {}}
        scroller={scroller}
        renderTask={(task) => <TaskListRow task={task} gstTestRow={tests.includes(task)} {...row} />}
      />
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
