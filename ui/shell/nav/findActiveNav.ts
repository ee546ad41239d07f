/*
 * Finds the menu entry for an address in two steps: the longest matching route picks the page,
 * then the tab in the query picks among that page's entries.
 */
import type { VisibleNavGroup } from './visibleNav';

export interface ActiveNav {
  groupKey: string;
  itemKey: string;
}

/**
 * Matches whole segments: /board takes /board/1 but not /boards, and / takes just itself.
 */
export const routeMatches = (route: string, path: string): boolean =>
  path === route || (route !== '/' && path.startsWith(`${route}/`));

/** The entry of an address. An unknown or hidden tab belongs to the page's first entry. */
export function findActiveNav(
  groups: readonly VisibleNavGroup[],
  path: string,
  query: string,
): ActiveNav | undefined {
  const matching = groups
    .flatMap((group) => group.links.map((entry) => ({ group, entry })))
    .filter(({ entry }) => routeMatches(entry.route, path));
  // Without a match this is -Infinity, so no candidate is left and the result is undefined.
  const longest = Math.max(...matching.map(({ entry }) => entry.route.length));
  const candidates = matching.filter(({ entry }) => entry.route.length === longest);
  const tab = new URLSearchParams(query).get('tab');
  const found = (tab && candidates.find(({ entry }) => entry.tab === tab)) || candidates[0];
  return found && { groupKey: found.group.key, itemKey: found.entry.key };
}
