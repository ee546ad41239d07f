import { useLocation } from 'react-router';
import { usePageTabs } from '@/core/access/pageTabs';
import { useAccess } from '@/core/access/useAccess';
import { useVisibleTabs } from '@/core/access/useVisibleTabs';
import { appRoutes } from '@/core/tables/appRoutes';
import { navPath } from './navEntries';
import { useVisibleNav } from './useVisibleNav';

/**
 * Signing in leads to the task board: whoever sees no view of it begins with the first page of the menu, which is empty
 * for a role without rights.
 */
export function useFirstPage(): string | undefined {
  const isAtBoard = useLocation().pathname === appRoutes.TaskBoard;
  const isSettled = useAccess()?.settled;
  const views = useVisibleTabs(usePageTabs('board'));
  const first = useVisibleNav()[0]?.links[0];
  if (!isAtBoard || !isSettled || views.length) return undefined;
  return first ? navPath(first) : '';
}
