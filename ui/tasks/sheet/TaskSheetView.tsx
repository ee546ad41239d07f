/*
 * Draws the task table with its toolbar, figures, bulk bar and dialogs over a list that the caller
 * reads and owns. One `choice` state holds the filters, search, quick filter, sort and grouping; a
 * deferred copy of it goes through `useSheetRows`, whose visible rows feed both the selection and
 * the table. Creating, status changes and inline edits run in hooks of their own, which are given
 * `refetchTasks` so that the caller's list can catch up. What opens over the sheet hangs on the
 * single `dialog` state.
 */
import { useCallback, useDeferredValue, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import { TaskSheetDialogs, type OpenDialog } from './changes/TaskSheetDialogs';
import { useHighlights } from '@/core/sheet/table/useHighlights';
import { useInlineEdit } from './changes/useInlineEdit';
import { useStatusChanges } from './changes/useStatusChanges';
import { useTaskCreation } from './changes/useTaskCreation';
import { BulkStatusBar } from './controls/BulkStatusBar';
import { TaskSheetHeader } from './controls/TaskSheetHeader';
import { TaskSheetStats } from './controls/TaskSheetStats';
import { TaskSheetToolbar } from './controls/TaskSheetToolbar';
import type { QuickFilter } from './list/countTasks';
import { useSelection } from '@/core/sheet/table/useSelection';
import { useSheetRows, type SheetChoice } from './list/useSheetRows';
import { AccessTaskSheetDraftRow } from './rows/TaskSheetDraftRow';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TaskSheetRows } from './rows/TaskSheetRows';
import type { SheetEdit } from './list/cellEditors';
import { hasAnyFilter, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { nextSortState } from '@/core/sheet/table/sheetSort';
import type { OnTaskUpdated, RefetchTasks, PeriodChoice } from './sheetHost';
import './TaskSheetView.css';

interface TaskSheetViewProps {
  tasks: readonly TaskListEntry[];
  /** The first read has ended, and rows may be drawn. */
  isReady: boolean;
  /** The tasks could not be read. */
  hasFailed?: boolean;
  /** They are being read again. */
  isReading?: boolean;
  /** The newest read has failed, and what an earlier one brought is shown. */
  isStale?: boolean;
  /**
   * Besides following a change, this is the retry of the stale notice and of the rows after a
   * failed read.
   */
  refetchTasks: RefetchTasks;
  /**
   * Handed to the status and inline edit hooks, which report the changed fields by task id, so a
   * host can patch its list before a new read arrives.
   */
  onTaskUpdated?: OnTaskUpdated;
  /**
   * Left out by a host without a date range: the toolbar then gets undefined for the range and the
   * done switch, and the sheet lacks the `is-page` class.
   */
  period?: PeriodChoice;
  canCreate: boolean;
}

/**
 * No `quickFilter` and no `sort` means that none is chosen. It is a function so that `useState`
 * builds the object on the first render only.
 */
const startChoice = (): SheetChoice => ({ filters: {}, search: '', groupMode: 'none' });

/** The spreadsheet of tasks, wherever its tasks come from. */
export function TaskSheetView(props: TaskSheetViewProps) {
  const { tasks, isReady, refetchTasks, onTaskUpdated, period, canCreate } = props;
  const { t } = useTranslation();
  // Without the statuses nobody knows which tasks are open.
  const hasStatuses = useTaskLookups().statusList.length > 0;
  // What the controls show. The rows are worked out from `shownChoice` below, which may be a
  // render behind.
  const [choice, setChoice] = useState(startChoice);
  // Undefined while nothing is open. As one state serves every kind, opening a dialog replaces the
  // one before it.
  const [dialog, setDialog] = useState<OpenDialog>();
  /** The client or project that was just added for the new-task row. */
  const [added, setAdded] = useState<Partial<SheetEdit>>();
  // Shared by `SheetTable` and `TaskSheetRows`, so both must get this same ref.
  const scroller = useRef<HTMLDivElement>(null);

  // The search box and the filters follow every key; the rows follow as soon as there is time.
  const shownChoice = useDeferredValue(choice);
  // Counts and groups come from the deferred choice just as the rows do, so they agree with each
  // other even while the search box is ahead of them.
  const { visible, counts, isCounted, groups } = useSheetRows(tasks, shownChoice);
  const selection = useSelection(visible);
  /** The status chosen for the ticked rows, 0 for none. */
  const [target, setTarget] = useState(0);
  // The target goes with the ticks; otherwise the next selection would start with the status
  // picked for the former one.
  const clearSelection = () => {
    selection.clear();
    setTarget(0);
  };
  const { highlighted, highlight } = useHighlights();
  const onCreate = useTaskCreation(refetchTasks, highlight);
  const status = useStatusChanges(refetchTasks, onTaskUpdated);
  const inlineEdit = useInlineEdit({ refetchTasks, onTaskUpdated, highlight });

  // These handlers touch state through setters alone and read the old choice inside the updater,
  // so the empty dependency list is correct. They keep their identity for the life of the sheet,
  // which lets memoised children such as `TaskSheetDialogs` skip renders. A handler that reads a
  // prop or `choice` directly would see the values of the first render.
  const actions = useMemo(() => {
    const change = (fields: Partial<SheetChoice>) => setChoice((old) => ({ ...old, ...fields }));
    return {
      setSearch: (search: string) => change({ search }),
      setFilters: (filters: ColumnFilters) => change({ filters }),
      setGroupMode: (groupMode: SheetChoice['groupMode']) => change({ groupMode }),
      // A second click on the active figure switches it off: with 'a' active, 'a' gives undefined,
      // while 'b' replaces it.
      toggleQuickFilter: (key: QuickFilter) =>
        setChoice((old) => ({ ...old, quickFilter: old.quickFilter === key ? undefined : key })),
      sortBy: (column: string) => setChoice((old) => ({ ...old, sort: nextSortState(old.sort, column) })),
      openTask: (taskId: number) => setDialog({ kind: 'task', taskId }),
      addClient: () => setDialog({ kind: 'client' }),
      addProject: () => setDialog({ kind: 'project' }),
      // With `isForRow` the dialogs hand the new id to `setAdded`, and it reaches the new-task row
      // as `added`. The two openers above leave it out, so a client or project added from the
      // header is not chosen in the row.
      addClientForRow: () => setDialog({ kind: 'client', isForRow: true }),
      addProjectForRow: () => setDialog({ kind: 'project', isForRow: true }),
      closeDialog: () => setDialog(undefined),
    };
  }, []);
  // Taken out of `period` so that `clearFilters` depends on this function alone, and not on an
  // object that a host may build anew for each render.
  const onReset = period?.onReset;
  const clearFilters = useCallback(() => {
    // Sort and grouping stay, since they hide no tasks. The period belongs to the host and is
    // reset through its own callback.
    setChoice((old) => ({ ...old, filters: {}, search: '', quickFilter: undefined }));
    onReset?.();
  }, [onReset]);

  const { filters, search, quickFilter, sort, groupMode } = choice;
  // Decides whether clearing is offered, both in the toolbar and in the rows. Showing done tasks
  // counts as a filter, a search of mere spaces does not, and the date range is left out. It reads
  // `choice` rather than the deferred copy, so it follows the controls at once.
  const isFiltered =
    hasAnyFilter(filters) || Boolean(period?.showDone) || search.trim() !== '' || Boolean(quickFilter);
  const isSelectable = useCanChangeStatus();
  // Without the right to change a status the list is empty whatever is ticked, which keeps the
  // bulk bar hidden.
  const selected = isSelectable ? selection.selected : [];

  // The figures mean something only when all four hold: tasks read, statuses there, rows counted
  // and no failed read. Until then the sheet carries the `is-unknown` class, so that a 0 need not
  // pass for a real count.
  const isKnown = isReady && hasStatuses && isCounted && !props.hasFailed;
  const look = `${period ? 'is-page' : ''} ${isKnown ? '' : 'is-unknown'}`;

  return (
    <div className={`sheet ${look}`} data-tour="tsheet-root">
      {inlineEdit.isSaving && (
        <div className="task-sheet-busy">
          <LoadingSpinner />
        </div>
      )}
      <TaskSheetToolbar
        dateRange={period?.dateRange}
        onDateRangeChange={period?.onDateRangeChange}
        showDone={period?.showDone}
        onShowDoneChange={period?.onShowDoneChange}
        onClear={clearFilters}
        search={search}
        onSearchChange={actions.setSearch}
        groupMode={groupMode}
        onGroupModeChange={actions.setGroupMode}
        hasFilters={isFiltered}
        filteredCount={visible.length}
        totalCount={tasks.length}
      />
      <div className={selected.length > 0 ? 'sheet-top has-selection' : 'sheet-top'}>
        <TaskSheetStats {...counts} active={quickFilter} onToggle={actions.toggleQuickFilter} />
        {selected.length > 0 && (
          <BulkStatusBar
            selectedCount={selected.length}
            target={target}
            onTargetChange={setTarget}
            isRunning={status.isBulkRunning}
            onApply={() => void status.changeMany(selected, target, clearSelection)}
            onClear={clearSelection}
          />
        )}
      </div>
      {props.isStale && <ReadStale text={t('tasks.loadErrorToast')} retry={refetchTasks} />}
      <SheetTable
        scroller={scroller}
        className="task-sheet-table keeps-last-column"
        isReading={!isReady || props.isReading}
        head={
          <TaskSheetHeader
            sort={sort}
            onSortChange={actions.sortBy}
            filters={filters}
            onFiltersChange={actions.setFilters}
            isSelectable={isSelectable}
            allSelected={selection.allSelected}
            selectAllRef={selection.selectAllRef}
            onToggleAll={selection.toggleAll}
            onAddClient={actions.addClient}
            onAddProject={actions.addProject}
          />
        }
      >
        {canCreate && (
          <AccessTaskSheetDraftRow
            onCreate={onCreate}
            added={added}
            onAddClient={actions.addClientForRow}
            onAddProject={actions.addProjectForRow}
          />
        )}
        {isReady && (
          <TaskSheetRows
            scroller={scroller}
            choice={shownChoice}
            tasks={visible}
            onRetry={props.hasFailed ? refetchTasks : undefined}
            onClear={isFiltered ? clearFilters : undefined}
            onAddClient={canCreate ? actions.addClientForRow : undefined}
            groups={groups}
            isSelectable={isSelectable}
            selectedIds={selection.ids}
            highlighted={highlighted}
            epochs={status.epochs}
            inlineEdit={inlineEdit}
            onToggleSelect={selection.toggle}
            changeStatus={status.changeStatus}
            openTask={actions.openTask}
          />
        )}
      </SheetTable>
      <footer className="sheet-footer" data-tour="tsheet-footer">
        {t('taskSheet.enterHint')}
      </footer>
      {status.prompt}
      <TaskSheetDialogs
        dialog={dialog}
        isReady={isReady}
        onClose={actions.closeDialog}
        onTaskSaved={refetchTasks}
        onAddedForRow={setAdded}
      />
    </div>
  );
}
