/*
 * Puts the register together and holds the state its parts share. Filters and sort go into
 * `useTaskListPage`, whose reply feeds the rows, the pager and the counts; the header and toolbar
 * send changes back through the setters of `useRegisterFilters`. Saving a task, importing,
 * deleting and retrying all end in `readAgain`, which reads the list anew. The scrolling element
 * is shared through one ref by the wheel paging and the rows.
 */
import { useCallback, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { taskTags } from '@/tasks/tags/taskTagService';
import { ActionLegend } from '@/core/controls/display/ActionLegend';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { nextSortState, type SortState } from '@/core/sheet/table/sheetSort';
import { useTaskExport } from './export/useTaskExport';
import { TaskListHeader } from './filters/TaskListHeader';
import { TaskListToolbar } from './filters/TaskListToolbar';
import { useRegisterFilters } from './filters/useRegisterFilters';
import { TaskListPager } from './paging/TaskListPager';
import { useTaskListPage } from './paging/useTaskListPage';
import { useWheelPaging } from './paging/useWheelPaging';
import { canDeleteTasks } from './rows/canDeleteTasks';
import { TaskListRows } from './rows/TaskListRows';
import { TaskBulkUpload } from './upload/TaskBulkUpload';
import { useTaskDeletion } from './useTaskDeletion';
import './TaskList.css';

/**
 * One value for both dialogs, so that they can't be open together. A task dialog without a
 * `taskId` is the one opened for adding a task.
 */
type OpenDialog = { kind: 'task'; taskId?: number } | { kind: 'upload' };
/**
 * One constant list, so that the rows get the same `tasks` value at each draw while there is no
 * reply; a new `[]` would look like a change.
 */
const none: never[] = [];

/** The register: every task of the firm, one page at a time. */
export function TaskList() {
  const { t } = useTranslation();
  const { priorityOptions } = useTaskLookups();
  const area = useRef<HTMLDivElement>(null);
  const [sort, setSort] = useState<SortState>();
  const [dialog, setDialog] = useState<OpenDialog>();

  const filters = useRegisterFilters();
  // An undefined `sort` means that no column sorts the list.
  const list = useTaskListPage(filters.requestFilters, sort);
  const { reply, reload, isFetching } = list;
  const onWheel = useWheelPaging(area, list);
  const { isExporting, onBtnExport } = useTaskExport(filters.shownFilters);

  const { settleFilters } = filters;
  const exportTasks = useCallback(() => {
    // The list follows at once, so that it shows what the file holds.
    settleFilters();
    // This still sends the filters of the last draw, since the state that settling changes reaches
    // `onBtnExport` only with the next one.
    onBtnExport();
  }, [settleFilters, onBtnExport]);

  const billing = useLookup(lookups.invoiceStatuses);
  const tags = useLookup(taskTags, { always: true });
  // An effect event sees the newest state of both lists without being a dependency. The effect
  // below therefore runs on a new reply and not when a lookup changes, so a lookup that keeps
  // failing is not asked for in an endless loop.
  const readMissing = useEffectEvent(() => {
    if (billing.isMissing) billing.reload();
    if (tags.isMissing) tags.reload();
  });
  // The server answers: without these lists every task would seem to have no billing status.
  useEffect(() => readMissing(), [reply]);
  // The ids become numbers because the billing filter compares numbers. Memoised so that the
  // filter is not drawn again while the list is unchanged.
  const invoiceStatuses = useMemo(
    () => billing.list.map(({ id, name }) => ({ value: Number(id), label: name })),
    [billing.list],
  );

  // Takes no arguments and returns nothing, so it fits as a handler for saving, importing and
  // retrying alike, and whatever those pass does not reach `reload`.
  const readAgain = useCallback(() => void reload(), [reload]);
  const onDelete = useTaskDeletion(readAgain);
  // Works from the old state inside the setter, so the callback needs no dependencies and stays
  // the same for the memoised header. Pressing one title repeatedly goes from ascending to
  // descending to no sort.
  const onSortChange = useCallback((sortKey: string) => setSort((old) => nextSortState(old, sortKey)), []);
  const openTask = useCallback((taskId: number) => setDialog({ kind: 'task', taskId }), []);
  const addTask = useCallback(() => setDialog({ kind: 'task' }), []);
  const importTasks = useCallback(() => setDialog({ kind: 'upload' }), []);
  // Clears the whole state. The side modal stays mounted and is told that it is closed, whereas
  // the upload popup is taken out of the tree and loses its state.
  const closeDialog = useCallback(() => setDialog(undefined), []);

  return (
    <div className={`task-list ${reply ? '' : 'is-unknown'}`} data-tour="tlist-root">
      <TaskListToolbar
        filters={filters.toolbarFilters}
        onFiltersChange={filters.setToolbarFilters}
        priorityOptions={priorityOptions}
        totalCount={list.totalCount}
        hasFilters={filters.hasFilters}
        onClear={filters.clearFilters}
        onAddTask={addTask}
        onBulkImport={importTasks}
        onExport={exportTasks}
        isExporting={isExporting}
      />
      {list.isStale && <ReadStale text={t('tasks.loadErrorToast')} retry={readAgain} />}
      <div className="task-list-table">
        <div ref={area} className="task-list-scroller" aria-busy={isFetching} onWheel={onWheel}>
          <table>
            <TaskListHeader
              filters={filters.columnFilters}
              onFiltersChange={filters.setColumnFilters}
              invoiceStatuses={invoiceStatuses}
              allTags={tags.list}
              sort={sort}
              onSortChange={onSortChange}
            />
            <TaskListRows
              scroller={area}
              tasks={reply?.items ?? none}
              isFetching={isFetching}
              hasFailed={list.hasFailed}
              invoiceStatuses={invoiceStatuses}
              onOpenTask={openTask}
              onDelete={onDelete}
              onRetry={readAgain}
              onClear={filters.hasFilters ? filters.clearFilters : undefined}
            />
          </table>
        </div>
        {isFetching && <LoadingSpinner />}
      </div>
      <TaskListPager
        page={list.page}
        pageSize={list.pageSize}
        totalCount={list.totalCount}
        isFetching={isFetching}
        onPageChange={list.setPage}
        onPageSizeChange={list.setPageSize}
      />
      <div data-tour="tlist-legend">
        <ActionLegend
          icons={[
            { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
            {
              ...legendIcons.delete,
              label: t('actionLegend.delete'),
              showCondition: canDeleteTasks(),
            },
          ]}
        />
      </div>
      <TaskSideModal
        isOpen={dialog?.kind === 'task'}
        taskId={dialog?.kind === 'task' ? dialog.taskId : undefined}
        title={t('common.task')}
        onClose={closeDialog}
        onSave={readAgain}
      />
      {dialog?.kind === 'upload' && (
        <ModalPopup onClose={closeDialog}>
          <TaskBulkUpload onImported={readAgain} />
        </ModalPopup>
      )}
    </div>
  );
}
