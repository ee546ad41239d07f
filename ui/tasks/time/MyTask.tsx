/*
 * Shows the user's tasks as a table in which time can be typed, filtered by status and saved row
 * by row or all at once. The list comes from a read that is repeated after saves, status changes,
 * logged time and a new day. Typed times live outside the component in typedTimes, and are merged
 * with the list at each change of either. The pills, rows and pop-ups report back through
 * callbacks to the state kept here.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toggled } from '@/core/state/toggled';
import { getMyTasks } from '@/core/api/taskService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { Button } from '@/core/controls/buttons/Button';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import { withShortTitles } from '@/core/text/taskTitle';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { DialogTypes } from '@/core/controls/dialogs/SideModal';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { useOnTimeLogged } from '@/core/timer/useOnTimeLogged';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useMissingLookups } from '@/tasks/lookups/useMissingLookups';
import { MyTaskRows } from './MyTaskRows';
import { StatusCountPills } from './StatusCountPills';
import { TaskEntriesPopup } from './TaskEntriesPopup';
import { typedTimes, type TimeRow } from './typedTimes';
import { useMyStatusChange } from './useMyStatusChange';
import { useSaveTimes } from './useSaveTimes';
import './MyTask.css';

/**
 * One shared array, so the memoised list keeps its identity while there is no data.
 */
const none: MyActiveTask[] = [];

/** The list, after the tasks that have left it while time is still typed for them. */
function withTyped(
  read: readonly MyActiveTask[],
  typed: ReadonlyMap<number, TimeRow>,
): readonly MyActiveTask[] {
  // With nothing typed the same array is returned, without a copy.
  if (typed.size === 0) return read;
  const listed = new Set(read.map(({ taskId }) => taskId));
  // The task is taken from the typed record, since the list no longer has it. With tasks 4 and 5
  // read and time typed for 5 and 9, the result is 9, 4, 5; without this the time typed for 9
  // would vanish from view.
  const left = [...typed.values()]
    .map(({ record }) => record.task)
    .filter(({ taskId }) => !listed.has(taskId));
  return left.length > 0 ? [...left, ...read] : read;
}

/** The signed-in user's open tasks, with the time spent on each typed beside it. */
export function MyTask() {
  const { t } = useTranslation();
  const { statusList, readMissing } = useTaskLookups();
  // A missing list stays undefined, so it is not mistaken for an empty one and is not passed on
  // for shortening.
  const { data, loading, failed, reload } = useLatestRead('mine', async () => {
    const list = (await getMyTasks())?.data;
    return list && withShortTitles(list);
  });
  useMissingLookups(data);
  useOnTimeLogged(() => void reload());
  useOnNewDay(reload);
  const { typed, saving } = typedTimes.useRows();
  // Asks only while something is typed. The second argument throws away every typed row, as these
  // would otherwise outlive the component.
  useAskBeforeBack(typed.size > 0, () => typed.forEach((_, taskId) => typedTimes.discard(taskId)));
  const { saveOne, saveAll } = useSaveTimes(reload);
  const { changeStatus, prompt } = useMyStatusChange(reload);
  const [chosen, setChosen] = useState<ReadonlySet<number>>(new Set());
  // An id rather than a task, so a reload of the list leaves the open dialog alone; undefined
  // means closed.
  const [openTaskId, setOpenTaskId] = useState<number>();
  const [entriesOf, setEntriesOf] = useState<number>();

  const tasks = useMemo(() => (data ? withTyped(data, typed) : none), [data, typed]);
  // An empty choice means every status. The pills and "save all" get the unfiltered tasks instead,
  // so the filter neither changes what is counted nor leaves out typed rows that it hides.
  const shown = chosen.size > 0 ? tasks.filter(({ status }) => chosen.has(status)) : tasks;
  // Works from the latest choice, so two quick clicks both count.
  const toggle = (statusId: number) => setChosen((old) => toggled(old, statusId));

  // Only a list that was never read gives way to the spinner or the failure card. When a later
  // read fails, the old rows stay usable under a notice with its own retry.
  if (!data) {
    if (!failed) return <LoadingSpinner variant="page" />;
    return (
      <ReadFailed
        isCard
        retry={() => {
          // The lookups may be missing for the same reason as the list, so one retry reads both.
          readMissing?.();
          void reload();
        }}
      />
    );
  }
  return (
    <div className="card my-task">
      <div className="my-task-top">
        <StatusCountPills
          tasks={tasks}
          statusList={statusList}
          chosen={chosen}
          onToggle={toggle}
          onClear={() => setChosen(new Set())}
        />
        <div className="my-task-unsaved">
          {typed.size > 0 && <span role="status">{t('records.unsavedTimes')}</span>}
          <Button label={t('myTaskTimesheet.saveAllChanges')} onClick={() => saveAll(tasks)} />
        </div>
      </div>
      {failed && <ReadStale text={t('tasks.loadErrorToast')} retry={reload} />}
      <MyTaskRows
        tasks={shown}
        choice={chosen}
        typed={typed}
        saving={saving}
        onOpen={setOpenTaskId}
        onShowEntries={setEntriesOf}
        onStatusChange={changeStatus}
        onSave={saveOne}
      />
      {loading && <LoadingCover />}
      <TaskSideModal
        isOpen={openTaskId !== undefined}
        taskId={openTaskId}
        title="Task Details"
        dialogType={DialogTypes.XXL}
        onClose={() => setOpenTaskId(undefined)}
      />
      {entriesOf !== undefined && (
        <TaskEntriesPopup taskId={entriesOf} onClose={() => setEntriesOf(undefined)} />
      )}
      {prompt}
    </div>
  );
}
