/*
 * Draws the billing page and holds its state: the period decides which tasks are read, and the
 * choice of search, filters, grouping and sort decides which of them are shown. The tasks pass
 * through useTasksInPlace and useBillingRows before TaskBillingRows draws them. Amounts typed in
 * rows live in useRowSaves until they are saved or discarded. Saves, status changes and new fees
 * are all given the same reread, through which the sheet catches up with the server.
 */
import { useCallback, useDeferredValue, useMemo, useRef, useState, type FocusEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { formatSheetDate } from '@/core/sheet/cells/dueDates';
import { getBillingStatusColor } from '@/core/sheet/cells/getBillingStatusColor';
import { hasAnyFilter, type ColumnFilters } from '@/core/sheet/columns/columnFilter';
import { SheetHead } from '@/core/sheet/columns/SheetHead';
import type { Period } from '@/core/sheet/frame/SheetPeriod';
import { SheetTable } from '@/core/sheet/frame/SheetTable';
import { nextSortState } from '@/core/sheet/table/sheetSort';
import { useHighlights } from '@/core/sheet/table/useHighlights';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskSideModal, useTaskLookups } from '@/tasks/door';
import { NewFee, useNewFee, type AddFeeAction, type ChargedTask } from '@/billing/fees/NewFee';
import { columns, getDefaultBillingRange } from './rows/billingColumns';
import { useBillingTasks } from './changes/useBillingTasks';
import { useInvoiceStatus } from './changes/useInvoiceStatus';
import { useRowSaves } from './changes/useRowSaves';
import { TaskBillingStats } from './controls/TaskBillingStats';
import { TaskBillingToolbar } from './controls/TaskBillingToolbar';
import type { BillingGroupMode } from './list/groupBilling';
import { feeOf, type PaymentState } from './list/paymentStates';
import { useBillingRows, type BillingChoice } from './rows/useBillingRows';
import { TaskBillingRows } from './rows/TaskBillingRows';
import { useTasksInPlace } from './rows/useTasksInPlace';
import './TaskBilling.css';

/**
 * One shared array, so that the tasks keep their identity from render to render while nothing has
 * been read. A fresh [] each time would look like a change to every hook that depends on it.
 */
const noTasks: never[] = [];

/** What "Clear filters" goes back to. */
const unfiltered = () => ({
  billableOnly: true,
  filters: {},
  search: '',
  quickFilter: undefined,
});

/** The finished tasks of a period with their fees and receipts, to be charged row by row. */
export function TaskBilling() {
  const { t, i18n } = useTranslation();
  // A copy of isUnsaved from useRowSaves further down. The period has to know of unsaved rows, but
  // those rows need the tasks, and the tasks need the period, so the value comes round through
  // state.
  const [hasUnsaved, setUnsaved] = useState(false);
  const [period, setPeriod] = usePeriodFromToday(getDefaultBillingRange, { isInUse: hasUnsaved });
  // The grouping is set apart from unfiltered(), so clearing the filters leaves it as the user
  // chose it. The same goes for the sort.
  const [choice, setChoice] = useState<BillingChoice>(() => ({ ...unfiltered(), groupMode: 'none' }));
  const [openTaskId, setOpenTaskId] = useState<number>();
  const scroller = useRef<HTMLDivElement>(null);

  const { data, isFetching, isError, reread } = useBillingTasks(period);
  // From here on the raw data still tells a period that was read and is empty from one that has
  // not been read, which the list of tasks no longer does.
  const tasks = data ?? noTasks;
  const { list: statusList } = useLookup(lookups.invoiceStatuses);
  const { clients, projects, users } = useTaskLookups();
  // Memoized because the rows, the head and the filtering all take this object. The colour of a
  // status is worked out from its name.
  const lists = useMemo(() => {
    const statuses = statusList.map(({ id, name }) => ({ id, name, colorCode: getBillingStatusColor(name) }));
    return { clients, projects, users, statuses };
  }, [clients, projects, users, statusList]);
  // The search box and the filters follow every key; the rows follow as soon as there is time.
  const shownChoice = useDeferredValue(choice);

  const { highlighted, highlight } = useHighlights();
  const { typed, saving, isUnsaved, type, discard, save } = useRowSaves({ tasks, reread, highlight });
  // The task id of the row whose input had the focus last, or 0 for none. Moving on to a button or
  // a menu keeps it, since only inputs are looked at. An input outside the task rows, such as a
  // search box, sets it to 0, because the missing id becomes NaN.
  const [focused, setFocused] = useState(0);
  // A menu that opens in another row must not see that row move away.
  const keepFocused = ({ target }: FocusEvent) =>
    target.matches('input') && setFocused(Number(target.closest('tr')?.dataset.task) || 0);
  // The rows to hold in place are joined into a string because strings compare by value, while a
  // new array would differ on every render. With the focus in task 12 and amounts typed in 12 and
  // 15 it is "12,12,15".
  const inPlace = useTasksInPlace(tasks, shownChoice, [focused, ...typed.keys()].join());
  const { visible, counts, isCounted, bands } = useBillingRows(inPlace, shownChoice, lists);

  // Set while rendering, so React renders again with the new value before it goes on to the
  // children. The comparison is what keeps this from looping.
  if (isUnsaved !== hasUnsaved) setUnsaved(isUnsaved);
  const { resets, changeStatus } = useInvoiceStatus({ reread, highlight });
  const { opened: newFee, open: openNewFee, close: closeNewFee } = useNewFee();
  const add = useCallback(
    (task: TaskListEntry, action: AddFeeAction) => {
      const { id, clientId, title } = task;
      // A document's form asks for the client itself.
      if (!clientId && (action === 'payment' || action === 'advance'))
        return showErrorToast(t('taskBilling.clientRequired'));
      // The amount is the fee total of the task as it was read, not what may be typed in its row.
      return openNewFee({ id, clientId, title, amount: feeOf(task).feeTotal }, action);
    },
    [t, openNewFee],
  );
  // Once the fee is stored, the amounts typed in the row are dropped, or they would still stand
  // over the new ones. If it is not known to be stored they stay, and the tasks are read again in
  // both cases.
  const onFeeAdded = ({ id }: ChargedTask, isStored: boolean) => {
    if (isStored) {
      discard(id);
      highlight(id);
    }
    void reread();
  };
  // Keeps one object for the rows as long as its functions stay the same. The setter for the open
  // task is not among the dependencies because React never replaces it.
  const rowActions = useMemo(
    () => ({ type, discard, save, changeStatus, add, openTask: setOpenTaskId }),
    [type, discard, save, changeStatus, add],
  );

  // Each change builds on the old choice given by React, not on the one of this render. So these
  // functions need not be made anew with every key, and two changes in a row do not undo each
  // other.
  const actions = useMemo(() => {
    const change = (fields: Partial<BillingChoice>) => setChoice((old) => ({ ...old, ...fields }));
    return {
      setSearch: (search: string) => change({ search }),
      setBillableOnly: (billableOnly: boolean) => change({ billableOnly }),
      setFilters: (filters: ColumnFilters) => change({ filters }),
      setGroupMode: (groupMode: BillingGroupMode) => change({ groupMode }),
      // A second click on the active card releases it: "paid" on top of "paid" gives no quick
      // filter, while "unpaid" on top of "paid" takes its place.
      toggleState: (state: PaymentState) =>
        setChoice((old) => ({ ...old, quickFilter: old.quickFilter === state ? undefined : state })),
      sortBy: (column: string) => setChoice((old) => ({ ...old, sort: nextSortState(old.sort, column) })),
      clearFilters: () => {
        // The quick filter is named in unfiltered() with the value undefined. Were it left out,
        // the merge would keep the card that is active.
        change(unfiltered());
        setPeriod(undefined);
      },
    };
  }, [setPeriod]);
  const changePeriod = useCallback(
    (next: Period | null) => {
      // No period resets it. A single day passes, as start and end may be equal. A start after the
      // end is refused with a warning, and the period in use stays.
      if (!next) setPeriod(undefined);
      else if (next.startDate <= next.endDate) setPeriod(next);
      else showWarningToast(t('taskBilling.invalidDateRange'));
    },
    [t, setPeriod],
  );

  // Taken from the immediate choice and not the deferred one, so that the controls never lag
  // behind the user.
  const { filters, search, billableOnly, quickFilter, sort, groupMode } = choice;
  // Showing unbillable tasks counts as a filter, because billable only is the starting point.
  // Period, grouping and sort do not count.
  const isFiltered =
    hasAnyFilter(filters) || !billableOnly || search.trim() !== '' || quickFilter !== undefined;
  // A failed read shows in one of two places. With older data on screen, ReadStale offers the
  // retry and the rows stay. Without any data, the rows component gets the retry instead. It is
  // left out altogether during the first read, so that an empty list is not mistaken for a result.
  return (
    <div
      className={`sheet is-page ${data && isCounted ? '' : 'is-unknown'}`}
      data-tour="tbill-root"
      onFocus={keepFocused}
    >
      <TaskBillingToolbar
        period={period}
        onPeriodChange={changePeriod}
        search={search}
        onSearchChange={actions.setSearch}
        billableOnly={billableOnly}
        onBillableOnlyChange={actions.setBillableOnly}
        groupMode={groupMode}
        onGroupModeChange={actions.setGroupMode}
        hasFilters={isFiltered}
        onClear={actions.clearFilters}
        shownCount={visible.length}
        totalCount={tasks.length}
      />
      <div className="sheet-top">
        <TaskBillingStats counts={counts} active={quickFilter} onToggle={actions.toggleState} />
      </div>
      {data && isError && !isFetching && <ReadStale text={t('tasks.loadErrorToast')} retry={reread} />}
      <SheetTable
        scroller={scroller}
        className="billing-table keeps-last-column"
        isReading={isFetching}
        head={
          <SheetHead
            idPrefix="tbill"
            columns={columns}
            lists={lists}
            sort={sort}
            onSortChange={actions.sortBy}
            filters={filters}
            onFiltersChange={actions.setFilters}
          />
        }
      >
        {(data || !isFetching) && (
          <TaskBillingRows
            scroller={scroller}
            choice={shownChoice}
            tasks={visible}
            newest={inPlace.newest}
            bands={bands}
            typed={typed}
            saving={saving}
            highlighted={highlighted}
            statusResets={resets}
            lists={lists}
            actions={rowActions}
            onRetry={data ? undefined : reread}
            hasOnlyUnbillable={!isFiltered && tasks.length > 0}
            onClear={isFiltered ? actions.clearFilters : undefined}
          />
        )}
      </SheetTable>
      <footer className="sheet-footer billing-footer" data-tour="tbill-footer">
        <span>{t('taskBilling.enterHint')}</span>
        <span className="billing-period">
          {t('taskBilling.periodSummary', {
            from: formatSheetDate(period.startDate, i18n.language),
            to: formatSheetDate(period.endDate, i18n.language),
          })}
        </span>
      </footer>
      {newFee && <NewFee {...newFee} onAdded={onFeeAdded} onClose={closeNewFee} />}
      {/* It fetches its code soon after it is mounted, which must not hold up the first rows. */}
      {(data || openTaskId !== undefined) && (
        <TaskSideModal
          isOpen={openTaskId !== undefined}
          taskId={openTaskId}
          title={t('taskBilling.taskTitle')}
          onSave={() => void reread()}
          onClose={() => setOpenTaskId(undefined)}
        />
      )}
    </div>
  );
}
