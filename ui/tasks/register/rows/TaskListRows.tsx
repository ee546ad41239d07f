import { memo, useDeferredValue, useMemo, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useLinesInSight } from '@/core/hooks/useLinesInSight';
import { GST_TEST_ROWS } from '@/core/portal/PortalLaunchCell';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { COLUMN_COUNT } from '../filters/columns';
import { TaskListRow, type TaskListRowProps } from './TaskListRow';
import { useRowActions } from './useRowActions';

/** Height of a row, the same in the styles. */
const ROW_HEIGHT = 38;
/** The headings take two rows. */
const layout = { around: 271, headings: 71, spare: 4, keepsPlace: true };

interface Props extends Pick<TaskListRowProps, 'invoiceStatuses' | 'onOpenTask' | 'onDelete'> {
  scroller: RefObject<HTMLElement | null>;
  tasks: readonly TaskListEntry[];
  isFetching: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

/** The rows of a page, or why there are none. */
export const TaskListRows = memo(function TaskListRows({
  scroller,
  tasks,
  isFetching,
  hasFailed,
  onRetry,
  ...row
}: Props) {
  const { t, i18n } = useTranslation();
  // The lists arrive one by one while the page opens; the rows take them in together.
  const { users, reviewers, statusList } = useDeferredValue(useTaskLookups());
  const actions = useRowActions();
  const { length } = tasks;
  const tops = useMemo(() => Array.from({ length: length + 1 }, (_, i) => i * ROW_HEIGHT), [length]);
  const { first, end } = useLinesInSight(scroller, tops, tasks, layout);
  return (
    <tbody>
      <Gap rows={first} />
      {tasks.slice(first, end).map((task, i) => (
        <TaskListRow
          key={task.id}
          task={task}
          gstTestRow={first + i < GST_TEST_ROWS}
          users={users}
          reviewers={reviewers}
          statusList={statusList}
          language={i18n.language}
          actions={actions}
          {...row}
        />
      ))}
      <Gap rows={tasks.length - end} />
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

/** As high as the rows that are left out. */
const Gap = ({ rows }: { rows: number }) =>
  rows > 0 && (
    <tr aria-hidden style={{ height: rows * ROW_HEIGHT }}>
      <td colSpan={COLUMN_COUNT} />
    </tr>
  );
