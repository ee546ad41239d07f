import type { ReactNode } from 'react';
import { PageTabsContext } from '@/core/access/pageTabs';
import { TaskTabsContext } from '@/tasks/detail/panel/TaskTabsContext';
import { boardTabs } from './boardTabs';
import { settingsTabs } from './settingsTabs';
import { taskTabs } from './taskTabs';

const pageTabs = { board: boardTabs, settings: settingsTabs };

/** Hands pages the tabs that other areas hold, so that no area knows another one's screens. */
export function ShellTabs({ children }: { children: ReactNode }) {
  return (
    <PageTabsContext value={pageTabs}>
      <TaskTabsContext value={taskTabs}>{children}</TaskTabsContext>
    </PageTabsContext>
  );
}
