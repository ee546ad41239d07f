/*
 * Holds the state of the board page and joins the filter panel, the groups and the task dialog.
 * The period and showDone go into the read of the tasks, while the other filters are gathered in
 * one object that narrows the list already here. That object is deferred and then given to the
 * counts and the groups alike. Status changes from a dropdown and from a drop meet in one
 * taskUpdate, and saving in the dialog reads the board again.
 */
import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CardDragArea } from '@/core/board/CardDragArea';
import { MovingCardsContext } from '@/core/board/movingCards';
import { showInfoToast } from '@/core/feedback/toasts';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { headerFilters, TaskCardActions, taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import type { Task } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useTaskBoard } from '@/tasks/lookups/useTaskBoard';
import { statusSetsOf } from '@/tasks/lookups/statusSets';
import { TaskBoardFilterPanel } from '../panel/TaskBoardFilterPanel';
import type { BoardFilters } from '@/tasks/board/groups/boardFilters';
import { summaryChips } from './summaryChips';
import { TaskCardContent } from './TaskCardContent';
import { TaskGroupPanel } from './TaskGroupPanel';
import { useBoardCounts } from './useBoardCounts';
import { useBoardFilters } from './useBoardFilters';
import { useBoardTags } from './useBoardTags';
import { useStatusChange } from './useStatusChange';
import '@/core/board/Board.css';

/**
 * One shared array, so that hooks and memos depending on the tasks see the same value on each
 * drawing until data has come.
 */
const NO_TASKS: TaskListEntry[] = [];
/**
 * The filters that live in this component alone; showAll puts this object back as a whole.
 */
const NO_OWN_FILTERS = {
  isAdminCreatedOnly: false,
  dueTodayFilter: false,
  overdueFilter: false,
  searchText: '',
};
/**
 * It stands outside the component to stay the same function on each drawing. It passes no actions,
 * so the carried copy can neither change a status nor open a task.
 */
const carried = (task: TaskListEntry) => <TaskCardContent task={task} />;

/** The firm's open work in groups of status columns, between which cards are carried. */
export function TaskBoard() {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  const {
    today,
    filterCurrentValues,
    dateRange,
    setFilter,
    onDateRangeChange,
    resetFilterValues,
    applyView,
  } = useBoardFilters();
  const { allTags, selectedTagIds, onTagToggle, onTagFilterClear } = useBoardTags();
  const [showDone, setShowDone] = useState(false);
  // The flag gives only the starting value; afterwards the filter panel or a loaded view decides.
  const [isListView, setListView] = useState(() => isFeatureFlagOn(featureFlags.ListViewDefault));
  // The groups have this in their key, so each switch mounts them anew and forgets which were
  // opened or closed one by one.
  const [collapseAll, setCollapseAll] = useState(false);
  const [ownFilters, setOwnFilters] = useState(NO_OWN_FILTERS);
  // Merging into the old value inside the updater keeps both changes when two filters are set
  // before the next drawing.
  const filterBy = (part: Partial<typeof ownFilters>) => setOwnFilters((old) => ({ ...old, ...part }));
  // Undefined means closed, an object without taskId opens the dialog with no task, and { taskId:
  // 5 } opens task 5.
  const [dialog, setDialog] = useState<{ taskId?: number }>();

  const { data, isKnown, isFetching, isError, refetch } = useTaskBoard(
    dateRange.startDate,
    dateRange.endDate,
    showDone,
  );
  const tasks = data ?? NO_TASKS;
  // One instance serves all ways of changing a status here; its moving cards reach the rows
  // through MovingCardsContext, and its prompt is drawn at the end of the page.
  const { taskUpdate, prompt, moving } = useStatusChange(tasks, refetch);
  // A new function on each drawing would defeat the memo of the groups and cards it is passed down
  // to.
  const openTask = useCallback((taskId?: number) => setDialog({ taskId }), []);

  const { isDone } = statusSetsOf(lookups.statusList);
  // The groups and counts compare filters by identity, so a new object may arise only when one of
  // its parts has changed.
  const newestFilters = useMemo<BoardFilters>(
    () => ({ ...ownFilters, filterCurrentValues, selectedTagIds, isDone, today }),
    [ownFilters, filterCurrentValues, selectedTagIds, isDone, today],
  );
  // Typing and ticking stay ahead of drawing thousands of tasks anew.
  const filters = useDeferredValue(newestFilters);
  // Counted with the deferred filters and not the newest ones, so that the numbers belong to the
  // same filters as the cards shown.
  const counts = useBoardCounts(tasks, filters);

  // A drop also names the column it landed on, which the dropdown does not.
  const changeStatus = (task: TaskListEntry, statusId: number, columnId: string) =>
    taskUpdate(TaskCardActions.StatusChange, statusId, task, columnId);
  const readAgain = () => {
    lookups.readMissing?.();
    void refetch();
  };
  const showSaved = async (created?: Task) => {
    // The answer of this read is used because the data of the enclosing drawing still holds the
    // list from before the save.
    const { data: newest, isError, isFetching } = await refetch();
    // Unless a task was created and the read succeeded, a task missing from the list proves
    // nothing.
    if (!created || !newest || isError || isFetching) return;
    const { masterId } = lookups.statusList.find(({ id }) => id === Number(created.status)) ?? {};
    // A task created as done is absent simply because done tasks are switched off, so it needs no
    // message about the range. A status missing from the list leaves masterId undefined and does
    // not count as hidden.
    const isHidden = !showDone && masterId === taskMasterStatusEnum.Done;
    if (!isHidden && !newest.some(({ id }) => id === created.id))
      showInfoToast(t('taskSheet.createdOutsideRange'));
  };
  const onFilterChange = (name: string, value: string | number) => {
    // Reset comes through the same callback as a filter name. This branch clears the header
    // filters and the tags and reads the board again, but does not touch ownFilters.
    if (name !== headerFilters.Reset) return setFilter(name, value);
    resetFilterValues();
    onTagFilterClear();
    return void refetch();
  };
  // Unlike the reset above, it also clears the search text and the quick filters, and starts no
  // read itself.
  const showAll = useCallback(() => {
    resetFilterValues();
    onTagFilterClear();
    setOwnFilters(NO_OWN_FILTERS);
  }, [resetFilterValues, onTagFilterClear]);
  const onUserViewLoad = (config: string) => {
    const view = applyView(config);
    // Without a usable view both switches stay as they are; with one, a switch the view does not
    // mention is turned off.
    if (!view) return;
    setShowDone(Boolean(view.showDone));
    setListView(Boolean(view.isListView));
  };

  // Tasks already read stay on screen when a later read fails, with a notice above them. The full
  // failure message replaces the groups only when there is no data, no read is running and the
  // last one failed.
  return (
    <div className="board-page">
      <TaskBoardFilterPanel
        // Nothing is counted yet: 0 would be taken for an answer.
        {...(data ? counts : undefined)}
        filterCurrentValues={filterCurrentValues}
        onFilterChange={onFilterChange}
        collapseAll={collapseAll}
        expandCollapse={() => setCollapseAll((on) => !on)}
        showDone={showDone}
        setShowDone={setShowDone}
        isListView={isListView}
        setListView={setListView}
        isAdminCreatedOnly={ownFilters.isAdminCreatedOnly}
        setAdminCreatedOnly={(isAdminCreatedOnly) => filterBy({ isAdminCreatedOnly })}
        openTask={openTask}
        onDateRangeChange={onDateRangeChange}
        onUserViewLoad={onUserViewLoad}
        chips={summaryChips(filterCurrentValues, lookups, allTags, selectedTagIds)}
        dueTodayChecked={ownFilters.dueTodayFilter}
        overdueChecked={ownFilters.overdueFilter}
        onDueTodayChange={(dueTodayFilter) => filterBy({ dueTodayFilter })}
        onOverdueChange={(overdueFilter) => filterBy({ overdueFilter })}
        searchText={ownFilters.searchText}
        onSearch={(searchText) => filterBy({ searchText })}
        tasks={tasks}
        isOtherPeriod={isFetching && !isKnown}
        allTags={allTags}
        selectedTagIds={selectedTagIds}
        onTagToggle={onTagToggle}
        onTagFilterClear={onTagFilterClear}
      />
      <div className="board-groups" aria-busy={isFetching}>
        {data && isError && !isFetching && <ReadStale text={t('tasks.loadErrorToast')} retry={readAgain} />}
        {data || isFetching || !isError ? (
          <MovingCardsContext value={moving}>
            <CardDragArea draw={carried} onDrop={changeStatus}>
              <TaskGroupPanel
                tasks={data}
                filters={filters}
                collapseAll={collapseAll}
                isListView={isListView}
                taskUpdate={taskUpdate}
                openTask={openTask}
                onShowAll={showAll}
              />
            </CardDragArea>
          </MovingCardsContext>
        ) : (
          <div className="board-waiting card">
            <ReadFailed text={t('tasks.loadErrorToast')} retry={readAgain} />
          </div>
        )}
        {isFetching && <LoadingCover />}
      </div>
      {/* It fetches the task form ahead, for which the first drawing must not wait. */}
      {(data || dialog) && (
        <TaskSideModal
          isOpen={dialog !== undefined}
          taskId={dialog?.taskId}
          title={t('common.task')}
          onClose={() => setDialog(undefined)}
          onSave={(created) => void showSaved(created)}
        />
      )}
      {prompt}
    </div>
  );
}
