import { lazy, type ComponentType } from 'react';
import type { TextKey } from '@/catalogue/textKey';
import { features } from '@/core/tables/features';

export interface BoardTab {
  /** Value of the address's tab parameter, which the side menu links. */
  key: string;
  titleKey: TextKey;
  feature: string;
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
];
