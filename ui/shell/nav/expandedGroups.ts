export const NAV_EXPANDED_KEY = 'vantrel.nav.expanded';

export function getLocalStorage(): Storage | undefined {
  try {
    return window.localStorage;
  } catch {
    return undefined;
  }
}

/** Anything but a list of texts counts as nothing remembered. */
export function loadExpanded(): ReadonlySet<string> {
  try {
    const stored: unknown = JSON.parse(getLocalStorage()?.getItem(NAV_EXPANDED_KEY) || '[]');
    return new Set(Array.isArray(stored) ? stored.filter((key) => typeof key === 'string') : []);
  } catch {
    return new Set();
  }
}

export function saveExpanded(expanded: ReadonlySet<string>): void {
  try {
    getLocalStorage()?.setItem(NAV_EXPANDED_KEY, JSON.stringify([...expanded]));
  } catch {
    // The menu works the same; it only forgets its groups.
  }
}

/** The set with the active group in it; the same set when nothing changes. */
export const nextExpanded = (
  expanded: ReadonlySet<string>,
  activeGroup: string | undefined,
): ReadonlySet<string> =>
  !activeGroup || expanded.has(activeGroup) ? expanded : new Set([...expanded, activeGroup]);
