/*
 * Reads the tasks of one month, filters them and places them on a calendar by target date. The
 * filtered tasks feed both the calendar and the export, so changing a filter needs no new read,
 * while changing the month does. A click on an entry opens that task; the link for more entries
 * opens a list of the day, from which a task can be opened in turn. While a read runs or has
 * failed, the calendar is empty.
 */
import { endOfMonth, startOfDay, startOfMonth } from 'date-fns';
import { useCallback, useMemo, useState } from 'react';
import type { CalendarEntry } from '@/core/calendar/calendarEntry';
import { GenericCalendar } from '@/core/calendar/GenericCalendar';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { LoadingCover } from '@/core/controls/display/LoadingCover';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { TaskSideModal } from '@/tasks/detail/TaskSideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useTaskBoard } from '@/tasks/lookups/useTaskBoard';
import { filterTasks, noFilter, type TaskCalendarFilter } from './calendarFilters';
import { groupTasksByStatus } from './groupTasksByStatus';
import { TaskCalendarFilters } from './TaskCalendarFilters';
import { TaskDetailsModal } from './TaskDetailsModal';
import './TaskCalendarContainer.css';

/**
 * Carries the whole task along, so that the list of a day can be built from the entries the
 * calendar hands back.
 */
interface TaskCalendarEntry extends CalendarEntry {
  id: number;
  task: TaskListEntry;
}

/**
 * One shared array, so the memos below see the same value at each render during a read. A literal
 * [] there would be new each time and make them run again.
 */
const none: TaskListEntry[] = [];

/**
 * Tasks without an id or a target date have no place on the calendar and are dropped. Task 5 is
 * shown as 'Task # 5', with its real title in the tooltip.
 */
const toEntries = (tasks: readonly TaskListEntry[]): TaskCalendarEntry[] =>
  tasks
    .filter(({ id, targetDate }) => id && targetDate)
    .map((task) => ({
      id: task.id,
      title: `Task # ${task.id}`,
      date: task.targetDate,
      color: task.statusColor,
      toolTip: task.title,
      task,
    }));

/** The tasks of a month on the days on which they are due. */
export function TaskCalendarContainer({ showDone = false }: { showDone?: boolean }) {
  const today = useStartOfToday();
  // Until one is stepped to, the month is always the present one.
  const [chosen, setMonth] = useState<Date>();
  // With nothing chosen, the calendar moves on by itself when today passes into a new month. Once
  // a month is stepped to, it stays, even if that is the present one.
  const month = chosen ?? today;
  const [filter, setFilter] = useState(noFilter);
  // Undefined means that no task is open; the side modal derives both its id and its open state
  // from this.
  const [openTaskId, setOpenTaskId] = useState<number>();
  // Holds the tasks as they were at the click; a later read does not change an open list.
  const [day, setDay] = useState<{ date: Date; tasks: TaskListEntry[] }>();

  const { readMissing } = useTaskLookups();
  // Both ends are midnights: for March 2026, the 1st at 00:00 and the 31st at 00:00. endOfMonth
  // alone would give the last millisecond of the 31st.
  const board = useTaskBoard(startOfMonth(month), startOfDay(endOfMonth(month)), showDone);
  const { data, isFetching, isError, refetch } = board;
  // Until a read succeeds, what is held belongs to another month or view.
  const tasks = isFetching || isError || !data ? none : data;
  const filtered = useMemo(() => filterTasks(tasks, filter), [tasks, filter]);
  const entries = useMemo(() => toEntries(filtered), [filtered]);

  // Works from the old state instead of a captured filter, so two changes in quick succession both
  // survive and the callback can stay the same throughout.
  const changeFilter = useCallback(
    (field: keyof TaskCalendarFilter, value: number) => setFilter((old) => ({ ...old, [field]: value })),
    [],
  );
  return (
    <div className="card task-calendar" aria-busy={isFetching}>
      <TaskCalendarFilters
        selectedClientId={filter.clientId}
        selectedProjectId={filter.projectId}
        selectedStatusId={filter.statusId}
        selectedAssigneeId={filter.assigneeId}
        selectedTeamId={filter.teamId}
        onFilterChange={changeFilter}
        onResetFilters={() => setFilter(noFilter)}
        filteredTasks={filtered}
        currentDate={month}
        isReading={isFetching || isError}
      />
      {isError && !isFetching && (
        <ReadFailed
          retry={() => {
            // The lookups may have failed along with the tasks, so a retry asks for both. The
            // result of refetch is not awaited, since it arrives through the board's own state.
            readMissing?.();
            void refetch();
          }}
        />
      )}
      <GenericCalendar
        events={entries}
        currentDate={month}
        onMonthChange={setMonth}
        onEventClick={({ id }) => setOpenTaskId(id)}
        onMoreClick={(listed, date) => setDay({ date, tasks: listed.map(({ task }) => task) })}
      />
      {isFetching && <LoadingCover />}
      {day && (
        <TaskDetailsModal
          isOpen
          date={day.date}
          groupedTasks={groupTasksByStatus(day.tasks)}
          onClose={() => setDay(undefined)}
          openTask={(taskId) => {
            // Closes the list of the day as the task opens, so that the two dialogs don't lie over
            // each other.
            setDay(undefined);
            setOpenTaskId(taskId);
          }}
        />
      )}
      <TaskSideModal
        isOpen={openTaskId !== undefined}
        taskId={openTaskId}
        title="Task Details"
        onClose={() => setOpenTaskId(undefined)}
      />
    </div>
  );
}
