/*
 * Draws a task as one table row, with the same status dropdown, task links and comments button
 * that the cards use. Lookups tell whether the task is done, which affects both the colour of the
 * due pill and the marking of a late date. The row is marked while its task is among the moving
 * cards.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { dueInWords } from '@/core/format/dueInWords';
import { formatMinutesToHHMM } from '@/core/format/durations';
import { localDateFormat } from '@/core/format/dates';
import { StatusPill } from '@/core/controls/display/StatusPills';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { statusSetsOf } from '@/tasks/lookups/statusSets';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TaskTagChip } from '@/tasks/tags/TaskTagChip';
import type { CardActions } from './cardActions';
import { getStatusColor } from './getStatusColor';
import { useMovingCards } from '@/core/board/movingCards';
import { StatusSelect } from './StatusSelect';
import { TaskCommentsButton } from './TaskCommentsButton';
import { TaskLink } from './TaskLink';

interface Props extends CardActions {
  task: TaskListEntry;
}

/**
 * Stands in a cell that has no value, so that it does not look like a drawing error.
 */
const NOTHING = '--';

export const TaskListItem = memo(function TaskListItem({ task, taskUpdate, openTask }: Props) {
  const { t } = useTranslation();
  const { id, title, clientName, tags, due, days, taskAssignees, targetDate, completedMinutes } = task;
  const isDone = statusSetsOf(useTaskLookups().statusList).isDone(task);
  // Compared by id and not by object, because reading the board again can bring a new object for
  // the same task.
  const isMoving = useMovingCards().some((moving) => moving.id === id);
  // An empty name falls back to the text for unassigned too, not just a missing one.
  const assignee = taskAssignees?.[0]?.assigneeUserName || t('taskSheet.unassigned');
  // The assignees beyond the one named: three give 2, one gives 0, and none gives -1. The row
  // mentions them only above 0.
  const others = (taskAssignees?.length ?? 0) - 1;
  // The date is marked late only if days is below 0 and the task is not done: -3 on an open task
  // is marked, -3 on a done one is not. A missing days becomes NaN, which is not below 0, so the
  // date stays plain. Completed time of 0 is still formatted as a duration; only null or undefined
  // shows the dashes.
  return (
    <tr className={isMoving ? 'board-list-moving' : undefined}>
      <td>
        <TaskLink taskId={id} openTask={openTask}>
          {id}
        </TaskLink>
      </td>
      <td className="board-list-item-title">
        <TaskLink taskId={id} openTask={openTask}>
          {title}
        </TaskLink>
      </td>
      <td className="board-list-client">{clientName || NOTHING}</td>
      <td>
        <div className="board-list-tags">
          {tags?.length ? tags.map((tag) => <TaskTagChip key={tag.id} tag={tag} size="xs" />) : NOTHING}
        </div>
      </td>
      <td>
        <div className="board-list-status">
          <StatusSelect task={task} taskUpdate={taskUpdate} />
          {due && <StatusPill type={getStatusColor(days, isDone)} label={dueInWords(due, days)} />}
        </div>
      </td>
      <td>
        <div className="board-list-assignee">
          <UserHeadShot name={assignee} />
          {isolated(assignee)} {others > 0 && t('buttons.moreAssignees', { number: others })}
        </div>
      </td>
      <td>
        {!targetDate ? (
          NOTHING
        ) : Number(days) < 0 && !isDone ? (
          <span className="board-list-late">{localDateFormat(targetDate)}</span>
        ) : (
          localDateFormat(targetDate)
        )}
      </td>
      <td className="board-list-hours">
        {completedMinutes == null ? NOTHING : formatMinutesToHHMM(completedMinutes)}
      </td>
      <td>
        <TaskCommentsButton task={task} />
      </td>
    </tr>
  );
});
