import i18next from 'i18next';
import { formatDate, type DateInput } from '../format/dates';
import { succeeded, type ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { createOnce, putUntilAnswered } from '../http/createOnce';
import { changeNewest } from '../http/changeNewest';
import { inTurn } from '../http/inTurn';
import { isGone, unreadOrGone } from '../http/isGone';
import { listOf, recordOf } from '../http/promised';
import { namedBy } from '../http/requestIds';
import { getUserCompanyId, getUserId } from '../session/loginStore';
import type { MyActiveTask } from '../types/myActiveTask';
import type { SortDirection } from '../types/sortDirection';
import type { TaskStatusConstraint } from '../types/statusConstraint';
import type { Task, TaskMove, TaskPatch } from '../types/task';
import type { TaskActivityEntry, TaskStatusHistoryEntry } from '../types/taskHistory';
import type { TaskListEntry, TaskPageReply } from '../types/taskListEntry';
import type { TaskListFilters } from '../types/taskListFilters';
import { buildTaskFilterParams } from './buildTaskFilterParams';

/** A change refused for missing values names them in `constraints`. */
export type TaskChangeReply = ApiEnvelope<Task, TaskStatusConstraint>;

/** Of the tasks that the user sees on the task views, or with `isWhole` of all that may be chosen or reported. */
export const getTaskBoard = (
  fromDate: DateInput,
  toDate: DateInput,
  companyId: number | undefined,
  showDone: boolean,
  isWhole = false,
): HttpReply<TaskListEntry[]> =>
  listOf(
    httpHelper.get(
      `tasks/board?companyId=${companyId}&fromDate=${formatDate(fromDate)}&toDate=${formatDate(toDate)}&showDone=${showDone}${isWhole ? '&scope=all' : ''}`,
    ),
  );

export function getTaskListPaged(
  companyId: number | undefined,
  page: number,
  pageSize: number,
  filters: TaskListFilters = {},
  sortColumn?: string,
  sortDirection?: SortDirection,
): HttpReply<TaskPageReply> {
  const sort = sortColumn ? `&sortColumn=${sortColumn}&sortDirection=${sortDirection || 'asc'}` : '';
  return httpHelper.get(
    `tasks/paged?companyId=${companyId}&page=${page}&pageSize=${pageSize}${buildTaskFilterParams(filters)}${sort}`,
  );
}

/** Every task that matches, on one page. */
export const exportAllTasks = (
  companyId: number | undefined,
  filters: TaskListFilters = {},
): HttpReply<TaskPageReply> =>
  httpHelper.get(`tasks/paged?companyId=${companyId}&fetchAll=true${buildTaskFilterParams(filters)}`);

export const getTask = (id: number | string): HttpReply<Task> => recordOf(httpHelper.get(`tasks/${id}`), id);

/** Asked after a read that failed: whether the task is gone, so that another try is in vain. */
export const isTaskGone = (id: number | string): Promise<boolean> => isGone(`tasks/${id}`);

/** Whoever made the task goes on with it; a server may answer only that it is stored. */
export async function saveTask(task: Task, requestId: string): HttpReply<TaskChangeReply> {
  const reply = (await createOnce('tasks', task, requestId)) as Awaited<HttpReply<TaskChangeReply>>;
  if (!reply || !succeeded(reply.data) || reply.data.model) return reply;
  const sameTitle = { titleSearch: task.title };
  const newest = (await getTaskListPaged(getUserCompanyId(), 1, 10, sameTitle, 'id', 'desc'))?.data.items;
  const made = newest?.find(({ title }) => title === task.title?.trim());
  return { ...reply, data: { ...reply.data, model: made && (await getTask(made.id))?.data } };
}

/** Changes a stored task; the whole task is sent. */
export const changeTask = (
  id: number,
  merge: (newest: Task) => Task | undefined,
): HttpReply<TaskChangeReply> =>
  changeNewest<Task, TaskChangeReply>(`tasks/${id}`, {
    read: () => getTask(id),
    merge,
    // A date that it lacks was cleared, and a field that is missing would stay as it was.
    send: (task) =>
      putUntilAnswered('tasks', {
        ...task,
        startDate: task.startDate || null,
        targetDate: task.targetDate || null,
      }),
    unread: () => unreadOrGone(`tasks/${id}`, i18next.t('records.taskGone')),
  });

export const updateTask = (payload: TaskPatch): HttpReply<TaskChangeReply> =>
  inTurn(`tasks/${payload.id}`, () => httpHelper.patch('tasks', payload));

/**
 * Changes the status or the priority of a task in a list. They are sent together, the other one as it is by now: the
 * list may be older than a colleague's change.
 */
export const moveTask = (change: TaskMove, bypassGlobalError = false): HttpReply<TaskChangeReply> =>
  changeNewest<Task, TaskChangeReply>(`tasks/${change.id}`, {
    read: () => recordOf(httpHelper.get<Task>(`tasks/${change.id}`, undefined, bypassGlobalError), change.id),
    merge: (newest) => newest,
    send: ({ status, priorityId, updatedDate }) =>
      httpHelper.patch(
        'tasks',
        { status, priorityId, ...change, updatedBy: getUserId(), updatedDate },
        bypassGlobalError,
        namedBy(),
      ),
    unread: async () => undefined,
  });

export const deleteTask = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`tasks?id=${id}`);

export const getMyTasks = (): HttpReply<MyActiveTask[]> => listOf(httpHelper.get('tasks/my/active'));

/** The dates go out as they are given; without both of them the days count. */
export const getCompletedTasks = (
  days?: number,
  fromDate?: string,
  toDate?: string,
): HttpReply<TaskListEntry[]> =>
  listOf(
    httpHelper.get(
      fromDate && toDate
        ? `Tasks/completed?fromDate=${fromDate}&toDate=${toDate}`
        : `Tasks/completed?days=${days || 0}`,
    ),
  );

export function getTasksByMasterStatus(
  masterStatusId: number,
  fromDate?: DateInput,
  toDate?: DateInput,
): HttpReply<TaskListEntry[]> {
  const query = [fromDate && `fromDate=${formatDate(fromDate)}`, toDate && `toDate=${formatDate(toDate)}`]
    .filter(Boolean)
    .join('&');
  return listOf(httpHelper.get(`tasks/masterstatus/${masterStatusId}${query && `?${query}`}`));
}

export const getTaskStatusHistory = (taskId: number): HttpReply<TaskStatusHistoryEntry[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/statushistory`));

export const getTaskActivity = (id: number): HttpReply<TaskActivityEntry[]> =>
  listOf(httpHelper.get(`tasks/${id}/activity`));
