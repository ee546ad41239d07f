/*
 * Narrows the calendar's tasks by client, project, status, team and assignee; a task has to meet
 * all the filters that are set.
 */
import type { TaskListEntry } from '@/core/types/taskListEntry';

/** 0 stands for all. */
export interface TaskCalendarFilter {
  clientId: number;
  projectId: number;
  statusId: number;
  assigneeId: number;
  teamId: number;
}

export const noFilter: TaskCalendarFilter = {
  clientId: 0,
  projectId: 0,
  statusId: 0,
  assigneeId: 0,
  teamId: 0,
};

/**
 * assigneeId is not among these, as a task can have several assignees and filterTasks searches
 * their list instead.
 */
const FIELDS = ['clientId', 'projectId', 'statusId', 'teamId'] as const;

/**
 * Ids of the task are compared as numbers, so '7' meets a filter of 7. A task without assignees
 * fails once an assignee is set.
 */
export const filterTasks = (tasks: readonly TaskListEntry[], filter: TaskCalendarFilter): TaskListEntry[] =>
  tasks.filter(
    (task) =>
      FIELDS.every((field) => filter[field] === 0 || Number(task[field]) === filter[field]) &&
      (filter.assigneeId === 0 ||
        (task.taskAssignees ?? []).some(({ assigneeId }) => Number(assigneeId) === filter.assigneeId)),
  );
