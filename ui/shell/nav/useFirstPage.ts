import { useLocation } from 'react-router';
import { usePageTabs } from '@/core/access/pageTabs';
import { useAccess } from '@/core/access/useAccess';
import { TAB_PARAM } from '@/core/access/useTabParam';
import { useVisibleTabs } from '@/core/access/useVisibleTabs';
import { appRoutes } from '@/core/tables/appRoutes';
import { navPath } from './navEntries';
import { useVisibleNav } from './useVisibleNav';

/**
 * Signing in leads to the task board: whose menu offers no tasks begins with its first page, which is empty for a role
 * without rights.
 */
export function useFirstPage(): string | undefined {
  const { pathname, search } = useLocation();
  const isSettled = useAccess()?.settled;
  const views = useVisibleTabs(usePageTabs('board'));
  const links = useVisibleNav().flatMap((group) => group.links);
  if (pathname !== appRoutes.TaskBoard || !isSettled) return undefined;
  const asked = new URLSearchParams(search).get(TAB_PARAM);
  // Links of other pages lead to single views.
  const isWanted = links.length ? views.some(({ key }) => key === asked) : views.length > 0;
  if (isWanted || links.some(({ route }) => route === pathname)) return undefined;
  return links[0] ? navPath(links[0]) : '';
}
