/*
 * Draws the inside of a card: the linked title, comments button, parent, tags, client, status, due
 * date and assignee. Names and the set of done statuses come from the shared lookups, everything
 * else from the task. The same content serves the card in its column and the copy being carried,
 * which gets no actions.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { dueInWords } from '@/core/format/dueInWords';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { StatusPill } from '@/core/controls/display/StatusPills';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { statusSetsOf } from '@/tasks/lookups/statusSets';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { nameOnTask } from '@/core/sheet/names/taskNames';
import { TaskTagChip } from '@/tasks/tags/TaskTagChip';
import type { CardActions } from './cardActions';
import { getStatusColor } from './getStatusColor';
import { StatusSelect } from './StatusSelect';
import { TaskCommentsButton } from './TaskCommentsButton';
import { TaskLink } from './TaskLink';

/**
 * The actions are optional because the carried copy is drawn with the task alone.
 */
interface Props extends Partial<CardActions> {
  task: TaskListEntry;
}

/** What a card shows; drawn again only when its task has changed, not while a card is carried about. */
export const TaskCardContent = memo(function TaskCardContent({ task, taskUpdate, openTask }: Props) {
  const { t } = useTranslation();
  // These come from a hook and not from props, so new lookups can draw the card again in spite of
  // the memo.
  const { users, statusList } = useTaskLookups();
  const { id, title, clientName, tags = [], due, days, parentTaskId, taskAssignees = [] } = task;
  // A card names only the first assignee; with an empty list both arguments below are undefined
  // and nameOnTask settles what is shown.
  const [first] = taskAssignees;
  const assignee = nameOnTask(first?.assigneeId, first?.assigneeName, users);
  // Parts without a value are left out. A parentTaskId of 0 or null becomes 0 and a missing one
  // NaN, and neither is above 0, so no parent link appears. The assignee's name is given once as
  // hidden text and the picture is kept from screen readers, so that it is not read twice.
  return (
    <>
      <header className="board-card-header">
        <TaskLink taskId={id} className="board-card-title clamped" title={title} openTask={openTask}>
          {`${id} | ${isolated(title)}`}
        </TaskLink>
        <TaskCommentsButton task={task} />
      </header>
      {Number(parentTaskId) > 0 && (
        <TaskLink taskId={Number(parentTaskId)} className="board-card-parent" openTask={openTask}>
          {t('buttons.subtaskOf')} {parentTaskId}
        </TaskLink>
      )}
      {tags.length > 0 && (
        <div className="board-card-tags">
          {tags.map((tag) => (
            <TaskTagChip key={tag.id} tag={tag} size="xs" />
          ))}
        </div>
      )}
      <div className="board-card-body">
        <span className="board-card-client" title={clientName}>
          {clientName}
        </span>
        <StatusSelect task={task} taskUpdate={taskUpdate} />
      </div>
      <footer className="board-card-footer">
        {due && (
          <StatusPill
            type={getStatusColor(days, statusSetsOf(statusList).isDone(task))}
            label={dueInWords(due, days)}
          />
        )}
        <span className="board-card-assignee" title={assignee}>
          <span className="visually-hidden">{assignee}</span>
          <span aria-hidden>
            <UserHeadShot name={assignee} className="head-shot-22" />
          </span>
        </span>
      </footer>
    </>
  );
});
