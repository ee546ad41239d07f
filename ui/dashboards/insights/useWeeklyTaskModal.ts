/*
 * Loads the tasks behind a clicked weekly figure and keeps the state of the dialog that lists
 * them. The state has three stages: undefined while closed, a title alone while reading, then a
 * title with tasks and a failure flag. The caller draws the dialog from opened and clears it
 * through closeModal.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { getWeeklyProgressionTasks } from '../dashboardService';
import { logFailure } from '@/core/log/logFailure';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { WeeklyMetric, WeeklyScope, WeeklyTaskItem } from '@/core/types/weeklyProgression';
import { useTaskLookups } from '@/tasks/door';

const METRIC_KEY: Record<WeeklyMetric, TextKey> = {
  openlastweek: 'insights.modal.openLastWeek',
  completedlastweek: 'insights.modal.completedLastWeek',
  newthisweek: 'insights.modal.newThisWeek',
  stillopen: 'insights.modal.stillOpen',
  completedthisweek: 'insights.modal.completedThisWeek',
};

/** The sheet reads names where this reply has log-ins. */
function toEntry(item: WeeklyTaskItem, statuses: readonly TaskStatus[]): TaskListEntry {
  // The user name takes the place of the name where there is one. The status arrives as an id and
  // is looked up; an unknown id gives an empty text. Missing lists of people become empty ones.
  return {
    ...item,
    status: statuses.find(({ id }) => id === item.statusId)?.name ?? '',
    taskAssignees: (item.taskAssignees ?? []).map(({ assigneeId, assigneeUserName, assigneeName }) => ({
      assigneeId,
      assigneeName: assigneeUserName ?? assigneeName,
    })),
    taskReviewers: (item.taskReviewers ?? []).map(({ reviewerId, reviewerUserName, reviewerName }) => ({
      reviewerId,
      reviewerName: reviewerUserName ?? reviewerName,
    })),
  };
}

interface OpenedFigure {
  title: string;
  /** None while they are read. */
  tasks?: TaskListEntry[];
  failed?: boolean;
}

/** The tasks behind a weekly figure, read when the figure is clicked. */
export function useWeeklyTaskModal() {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const [opened, setOpened] = useState<OpenedFigure>();

  const openTasks = async (scope: WeeklyScope, metric: WeeklyMetric, teamId?: number) => {
    const title = t(METRIC_KEY[metric] ?? METRIC_KEY.openlastweek);
    // Set before the request, so the dialog opens at once under its title.
    setOpened({ title });
    let tasks: TaskListEntry[] | undefined;
    try {
      const items = (await getWeeklyProgressionTasks(scope, metric, teamId))?.data;
      tasks = items?.map((item) => toEntry(item, statusList));
    } catch (error) {
      logFailure('The tasks behind a weekly figure could not be read:', error);
    }
    // Both a thrown error and a reply without data leave tasks undefined and count as failed. An
    // empty list does not, since an empty array is truthy: the dialog then simply has no tasks.
    setOpened({ title, tasks: tasks ?? [], failed: !tasks });
  };
  return { opened, openTasks, closeModal: () => setOpened(undefined) };
}
