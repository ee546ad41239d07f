/*
 * Decides which tasks the board's filters let through. Filters that are switched on become a list
 * of tests, and a task must pass all of them. The quick filters for due dates work apart from
 * these, comparing a task's target date with the current local day. The functions return lists
 * without changing the one they were given.
 */
import { toLocalDate } from '@/core/format/dates';
import type { FilterValues } from '@/core/state/GlobalContext';
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** All that narrows the board's tasks. */
export interface BoardFilters {
  filterCurrentValues: FilterValues;
  isAdminCreatedOnly?: boolean;
  dueTodayFilter?: boolean;
  overdueFilter?: boolean;
  selectedTagIds?: ReadonlySet<number>;
  /** Looked for in the titles. */
  searchText?: string;
}

/** Generated tasks carry this creator. */
const GENERATOR_ID = 1;

/** The id a filter asks for; 0, nothing and the empty text turn it off. */
export const chosenId = (value: unknown): number => Number(value) || 0;

export type DueState = 'overdue' | 'today' | 'later';

export function dueStateOf(task: TaskListEntry, now: Date): DueState | undefined {
  // A task without a target date has no due state, so neither quick filter keeps it.
  const due = toLocalDate(task.targetDate)?.getTime();
  if (due === undefined) return undefined;
  const [year, month, day] = [now.getFullYear(), now.getMonth(), now.getDate()];
  if (due < new Date(year, month, day).getTime()) return 'overdue';
  // Day + 1 rolls over at the end of a month, so 31 January leads to 1 February, and it stays
  // right on days of 23 or 25 hours. With now at 15:00 on 10 March, a task due at 00:00 that day
  // is today and not overdue.
  return due < new Date(year, month, day + 1).getTime() ? 'today' : 'later';
}

/** Everything but the two quick filters; the client group counts only when its members are given. */
export function filterDataByFilterValues(
  tasks: readonly TaskListEntry[],
  { filterCurrentValues: values, isAdminCreatedOnly, selectedTagIds, searchText = '' }: BoardFilters,
  groupMembers?: ReadonlySet<number>,
): TaskListEntry[] {
  // Only filters in use add a test; with none, every test passes trivially and all tasks are kept.
  const tests: ((task: TaskListEntry) => boolean)[] = [];
  const byId = (value: unknown, test: (task: TaskListEntry, id: number) => boolean) => {
    // '7' asks for id 7, while 0, empty text or text that is no number gives 0 and adds no test.
    const id = chosenId(value);
    if (id) tests.push((task) => test(task, id));
  };
  if (groupMembers) byId(values.clientGroupId, (task) => groupMembers.has(Number(task.clientId)));
  byId(values.clientId, (task, id) => Number(task.clientId) === id);
  // A user's tasks are those assigned to them and those they review.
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
  // A task without a creator gives NaN, which differs from the generator's id, so it is kept.
  if (isAdminCreatedOnly) tests.push((task) => Number(task.createdBy) !== GENERATOR_ID);
  // One of the chosen tags is enough; a task need not carry them all.
  if (selectedTagIds?.size)
    tests.push((task) => Boolean(task.tags?.some(({ id }) => selectedTagIds.has(id))));
  // Spaces around the text are dropped and case is ignored, so ' Tax ' finds 'Income tax 2'.
  // Spaces alone filter nothing.
  const wanted = searchText.trim().toLocaleLowerCase();
  if (wanted) tests.push(({ title }) => Boolean(title?.toLocaleLowerCase().includes(wanted)));
  return tasks.filter((task) => tests.every((test) => test(task)));
}

/** Both quick filters together keep what is due by the end of today. */
export function filterByDue(
  tasks: readonly TaskListEntry[],
  { dueTodayFilter, overdueFilter }: BoardFilters,
  now = new Date(),
): readonly TaskListEntry[] {
  // With both off, the very same array comes back, not a copy.
  if (!dueTodayFilter && !overdueFilter) return tasks;
  return tasks.filter((task) => {
    const state = dueStateOf(task, now);
    return (dueTodayFilter && state === 'today') || (overdueFilter && state === 'overdue');
  });
}
