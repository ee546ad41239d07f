/*
 * Shows how many tasks each status of a group has, then how many of the group's tasks are overdue.
 * All the numbers go through the same count, so they agree on whether subtasks are included.
 */
import { useTranslation } from 'react-i18next';
import { statusTitle } from '@/core/board/statusTitle';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { statusSetsOf } from '@/tasks/lookups/statusSets';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { GroupedTasks } from '@/tasks/board/groups/groupTasks';

/** The counts that stand in the header of a closed group. */
export function CollapsedSummary({ groupedData }: { groupedData: GroupedTasks }) {
  const { t } = useTranslation();
  const { isDone } = statusSetsOf(useTaskLookups().statusList);
  const withoutSubTasks = isFeatureFlagOn(featureFlags.ExcludeSubTaskInCount);
  // With the flag on, a task that has a parentTaskId is not counted; a status holding only such
  // tasks still shows, with 0.
  const count = (tasks: readonly TaskListEntry[]) =>
    tasks.filter(({ parentTaskId }) => !withoutSubTasks || !parentTaskId).length;
  // Missing `days` becomes NaN, which is not below 0, so such a task is not overdue.
  const overdue = count(
    [...groupedData.values()].flat().filter((task) => Number(task.days) < 0 && !isDone(task)),
  );
  return (
    <p className="board-group-summary">
      {[...groupedData].map(([status, tasks]) => (
        <span key={status}>
          {statusTitle(status)} <b>{count(tasks)}</b>
        </span>
      ))}
      {overdue > 0 && (
        <span>
          {t('taskSheet.statOverdue')} <b className="board-group-overdue">{overdue}</b>
        </span>
      )}
    </p>
  );
}
