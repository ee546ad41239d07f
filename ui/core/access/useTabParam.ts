import { useEffect } from 'react';
import { useLocation, useSearchParams } from 'react-router';
import { hasLeft } from './hasLeft';

export const TAB_PARAM = 'tab';

const askedOrFirst = (keys: readonly string[], query: URLSearchParams) => {
  const asked = query.get(TAB_PARAM);
  return asked && keys.includes(asked) ? asked : keys[0];
};

/**
 * The page's active tab, kept in its address. A missing or unknown one is corrected in place, and whatever else
 * the address says stays.
 */
export function useTabParam(keys: readonly string[], choose = askedOrFirst) {
  const { pathname, search } = useLocation();
  const [query, setQuery] = useSearchParams();
  const activeTabKey = choose(keys, query);
  const setActiveTabKey = (key: string, replace = false) =>
    setQuery(
      (old) => {
        // A copy: the router hands out this object again for the same address.
        const next = new URLSearchParams(old);
        next.set(TAB_PARAM, key);
        return next;
      },
      { replace },
    );
  const isInAddress = query.get(TAB_PARAM) === activeTabKey;
  useEffect(() => {
    if (!isInAddress && activeTabKey && !hasLeft(pathname + search)) setActiveTabKey(activeTabKey, true);
  });
  return { activeTabKey, setActiveTabKey };
}
