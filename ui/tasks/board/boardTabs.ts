/*
 * Holds the table of task views: a key for the address, a title, the feature that governs access
 * and a component loaded on demand. React's lazy expects a module with a default export, so each
 * loader wraps its named export as `default`. The lazy components are made once, when the module
 * loads; made during a render, they would be new types each time and lose their state.
 */
import { lazy, type ComponentType } from 'react';
import type { TextKey } from '@/catalogue/textKey';
import { features } from '@/core/tables/features';

/**
 * Keys must stay unique, and renaming one breaks the links that carry it.
 */
interface BoardTab {
  /** Value of the address's tab parameter, which the side menu links. */
  key: string;
  titleKey: TextKey;
  /**
   * Several views may share a feature: the sheet, board and list all hang on features.Task.
   */
  feature: string;
  /**
   * Asked for on top of the feature; left out, it means no such demand.
   */
  isAdminOnly?: boolean;
  component: ComponentType;
}

/** The views of the tasks, in the order in which a user's first permitted one is chosen; each is fetched when opened. */
export const boardTabs: BoardTab[] = [
  {
    key: 'tasksheet',
    titleKey: 'tasks.taskSheet',
    feature: features.Task,
    component: lazy(async () => ({ default: (await import('@/tasks/sheet/TaskSheet')).TaskSheet })),
  },
  {
    key: 'taskboard',
    titleKey: 'tasks.taskBoard',
    feature: features.Task,
    component: lazy(async () => ({ default: (await import('./kanban/TaskBoard')).TaskBoard })),
  },
  {
    key: 'tasklist',
    titleKey: 'tasks.taskList',
    feature: features.Task,
    component: lazy(async () => ({ default: (await import('@/tasks/register/TaskList')).TaskList })),
  },
  {
    key: 'taskcalendar',
    titleKey: 'tasks.taskCalendar',
    feature: features.TaskCalendar,
    component: lazy(async () => ({
      default: (await import('@/tasks/calendar/TaskCalendarContainer')).TaskCalendarContainer,
    })),
  },
  {
    key: 'mytask',
    titleKey: 'tasks.myTaskAndTimesheet',
    feature: features.TaskTimesheet,
    component: lazy(async () => ({ default: (await import('@/tasks/time/MyTask')).MyTask })),
  },
  {
    key: 'mytimesheet',
    titleKey: 'tasks.myTimesheet',
    feature: features.TaskTimesheet,
    component: lazy(async () => ({ default: (await import('@/tasks/time/MyTimesheet')).MyTimesheet })),
  },
  {
    key: 'tasktransfer',
    titleKey: 'tasks.taskTransfer',
    feature: features.User,
    isAdminOnly: true,
    component: lazy(async () => ({ default: (await import('@/tasks/transfer/TaskTransfer')).TaskTransfer })),
  },
];
