/*
 * Draws a one-line summary of a task from the task itself and the board's lookups. Status and
 * priority are found by id in the lookup lists, and a part whose lookup or value is missing is
 * left out rather than drawn empty. The running time sits in a component of its own, so a tick of
 * the clock redraws that text and not the whole line.
 */
import { useTranslation } from 'react-i18next';
import Flag from 'lucide-react/icons/flag';
import CalendarDays from 'lucide-react/icons/calendar-days';
import { Pill } from '@/core/controls/display/Pill';
import { formatSheetDateLong, targetToneOf } from '@/core/sheet/cells/dueDates';
import { SheetAvatars } from '@/core/sheet/cells/SheetAvatars';
import { nameOnTask } from '@/core/sheet/names/taskNames';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import { formatTime } from '@/core/timer/timerMath';
import { useElapsedSeconds, useStoredTimer } from '@/core/timer/useTaskTimer';
import type { Task } from '@/core/types/task';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import '@/core/sheet/table/sheet.css';
import './TaskGlance.css';

/** How a task stands, in one line: its status, who has it, when it is due, how urgent it is and the running time. */
export function TaskGlance({ task }: { task: Task }) {
  const { t, i18n } = useTranslation();
  const { statusList, priorityOptions, users } = useTaskLookups();
  const status = statusList.find(({ id }) => id === task.status);
  const priority = priorityOptions.find(({ value }) => value === task.priorityId);
  // A status that isn't in the list counts as not done, and the tone of the due date is then
  // chosen as for an open task.
  const isDone = status?.masterId === taskMasterStatusEnum.Done;
  return (
    <div className="task-glance">
      {status && <Pill colour={status.colorCode} label={status.name} />}
      {users.length > 0 && (
        <SheetAvatars
          names={(task.taskAssignees ?? []).map(({ assigneeId, assigneeName }) =>
            nameOnTask(assigneeId, assigneeName, users),
          )}
          showFirstName
        />
      )}
      {task.targetDate && (
        <span className={`sheet-date is-${targetToneOf(task, isDone)}`} title={t('tasks.targetDate')}>
          <CalendarDays size={14} aria-hidden />
          {formatSheetDateLong(task.targetDate, i18n.language)}
        </span>
      )}
      {priority && (
        <span title={t('taskForm.priority')}>
          <Flag size={14} aria-hidden />
          {priority.label}
        </span>
      )}
      <RunningTime taskId={task.id} />
    </div>
  );
}

function RunningTime({ taskId }: { taskId?: number }) {
  const stored = useStoredTimer();
  // The stored timer may belong to another task: with 7 stored and 5 shown, nothing is drawn here.
  // A task without an id never matches.
  const timer = taskId && stored?.taskId === taskId ? stored : undefined;
  // Called without a timer too, since hooks have to run in the same order on each render.
  const seconds = useElapsedSeconds(timer);
  return timer && <strong className="task-glance-time">{formatTime(seconds)}</strong>;
}
