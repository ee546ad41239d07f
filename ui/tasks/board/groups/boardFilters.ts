import { toLocalDate } from '@/core/format/dates';
import type { FilterValues } from '@/core/state/GlobalContext';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { foldedTitleOf, foldText } from '@/core/text/matchesText';

/** All that narrows the board's tasks. */
export interface BoardFilters {
  filterCurrentValues: FilterValues;
  isAdminCreatedOnly?: boolean;
  dueTodayFilter?: boolean;
  overdueFilter?: boolean;
  selectedTagIds?: ReadonlySet<number>;
  /** Looked for in the titles. */
  searchText?: string;
  /** A finished task is neither due nor overdue. */
  isDone?: (task: TaskListEntry) => boolean;
  /** Any moment of the day on which the tasks are looked at. */
  today?: Date;
}

/** Generated tasks carry this creator. */
const GENERATOR_ID = 1;

/** The id a filter asks for; 0, nothing and the empty text turn it off. */
export const chosenId = (value: unknown): number => Number(value) || 0;

type DueState = 'overdue' | 'today' | 'later';

/** Tells how a task's due date lies to the day that holds `now`. */
export function dueStateAt(
  now: Date,
  isDone?: BoardFilters['isDone'],
): (task: TaskListEntry) => DueState | undefined {
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  const today = new Date(year, month, day);
  const tomorrow = new Date(year, month, day + 1);
  const stateOf = (targetDate: TaskListEntry['targetDate']) => {
    const due = toLocalDate(targetDate);
    if (!due) return undefined;
    if (due < today) return 'overdue';
    return due < tomorrow ? 'today' : 'later';
  };
  // Thousands of tasks are due on some dozens of days.
  const states = new Map<TaskListEntry['targetDate'], DueState | undefined>();
  return (task) => {
    if (isDone?.(task)) return undefined;
    const { targetDate } = task;
    if (!states.has(targetDate)) states.set(targetDate, stateOf(targetDate));
    return states.get(targetDate);
  };
}

/** Everything but the two quick filters; the client group counts only when its members are given. */
export function filterDataByFilterValues(
  tasks: readonly TaskListEntry[],
  { filterCurrentValues: values, isAdminCreatedOnly, selectedTagIds, searchText = '' }: BoardFilters,
  groupMembers?: ReadonlySet<number>,
): TaskListEntry[] {
  const tests: ((task: TaskListEntry) => boolean)[] = [];
  const byId = (value: unknown, test: (task: TaskListEntry, id: number) => boolean) => {
    const id = chosenId(value);
    if (id) tests.push((task) => test(task, id));
  };
  if (groupMembers) byId(values.clientGroupId, (task) => groupMembers.has(Number(task.clientId)));
  byId(values.clientId, (task, id) => Number(task.clientId) === id);
  byId(
    values.User,
    ({ taskAssignees, taskReviewers }, id) =>
      Boolean(taskAssignees?.some(({ assigneeId }) => Number(assigneeId) === id)) ||
      Boolean(taskReviewers?.some(({ reviewerId }) => Number(reviewerId) === id)),
  );
  byId(values.Team, (task, id) => task.teamId === id);
  byId(values.projectId, (task, id) => task.projectId === id);
  byId(values.Status, (task, id) => task.statusId === id);
  byId(values.Priority, (task, id) => task.priorityId === id);
  if (isAdminCreatedOnly) tests.push((task) => Number(task.createdBy) !== GENERATOR_ID);
  if (selectedTagIds?.size)
    tests.push((task) => Boolean(task.tags?.some(({ id }) => selectedTagIds.has(id))));
  const wanted = foldText(searchText.trim());
  if (wanted) tests.push((task) => foldedTitleOf(task).includes(wanted));
  return tasks.filter((task) => tests.every((test) => test(task)));
}

/** Both quick filters together keep what is due by the end of today. */
export function filterByDue(
  tasks: readonly TaskListEntry[],
  { dueTodayFilter, overdueFilter, isDone, today = new Date() }: BoardFilters,
): readonly TaskListEntry[] {
  if (!dueTodayFilter && !overdueFilter) return tasks;
  const stateOf = dueStateAt(today, isDone);
  return tasks.filter((task) => {
    const state = stateOf(task);
    return (dueTodayFilter && state === 'today') || (overdueFilter && state === 'overdue');
  });
}
