/*
 * Draws the body of the register table by handing one page of tasks to SheetRows, which calls
 * renderRow with a task and its place. Lookups come from the board's context and the permitted
 * actions from useRowActions; both are fetched here once and passed down to each row as props. The
 * props not named in the signature travel to TaskListRow unchanged through the rest object. When
 * there is nothing to draw, EmptyRow gives the reason, but not while a fetch is still running.
 */
import { memo, useDeferredValue, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { GST_TEST_ROWS } from '@/core/portal/PortalLaunchCell';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { COLUMN_COUNT } from '../filters/columns';
import { TaskListRow, type TaskListRowProps } from './TaskListRow';
import { useRowActions } from './useRowActions';

/**
 * Stands outside the component so that SheetRows gets the same function on each render. Rows are
 * known by task id, not by place, so a row keeps its identity when the order changes.
 */
const idOf = ({ id }: TaskListEntry) => id;
/** The headings take two rows. */
const layout = { around: 271, headings: 71, spare: 4, keepsPlace: true };

interface Props extends Pick<TaskListRowProps, 'invoiceStatuses' | 'onOpenTask' | 'onDelete'> {
  scroller: RefObject<HTMLElement | null>;
  tasks: readonly TaskListEntry[];
  /**
   * While true, the empty slot gets false instead of EmptyRow, so "no tasks" is not claimed before
   * the answer is there.
   */
  isFetching: boolean;
  /**
   * Takes precedence over onClear when the text is chosen, and is the condition for offering
   * onRetry.
   */
  hasFailed: boolean;
  onRetry: () => void;
  /** Given while anything narrows the list. */
  onClear?: () => void;
}

/** The rows of a page, or why there are none. */
export const TaskListRows = memo(function TaskListRows({
  scroller,
  tasks,
  isFetching,
  hasFailed,
  onRetry,
  onClear,
  ...row
}: Props) {
  const { t, i18n } = useTranslation();
  // The lists arrive one by one while the page opens; the rows take them in together.
  const { users, reviewers, statusList } = useDeferredValue(useTaskLookups());
  // The hook memoizes its result on the two labels, so the rows receive the same object until a
  // permission or the language changes it.
  const actions = useRowActions();
  return (
    <tbody>
      <SheetRows
        scroller={scroller}
        choice={tasks}
        rows={tasks}
        keyOf={idOf}
        columnCount={COLUMN_COUNT}
        layout={layout}
        renderRow={(task, place) => (
          <TaskListRow
            task={task}
            gstTestRow={place < GST_TEST_ROWS}
            users={users}
            reviewers={reviewers}
            statusList={statusList}
            language={i18n.language}
            actions={actions}
            {...row}
          />
        )}
        empty={
          !isFetching && (
            <EmptyRow
              columnCount={COLUMN_COUNT}
              text={t(
                hasFailed ? 'tasks.loadErrorToast' : onClear ? 'taskSheet.noTasks' : 'records.noTasksYet',
              )}
              onRetry={hasFailed ? onRetry : undefined}
              onClear={onClear}
            />
          )
        }
      />
    </tbody>
  );
});
