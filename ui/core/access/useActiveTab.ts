import { useEffect, useState } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { hasLeft } from './hasLeft';
import type { TabDefinition } from './tabDefinition';

export interface TabAddress {
  /** Name of the query parameter and the route it belongs to; both or neither. */
  urlParam?: string;
  urlBase?: string;
}

/** The active tab's key, held by the page, by the address or in memory, and the way to change it. */
export function useActiveTab(
  visible: readonly TabDefinition[],
  { urlParam, urlBase }: TabAddress,
  activeTabKey: string | undefined,
) {
  const location = useLocation();
  const { search } = location;
  const navigate = useNavigate();
  const first = visible[0]?.key;
  const [kept, setKept] = useState(first);

  const isControlled = activeTabKey !== undefined;
  const inAddress = !isControlled && urlParam !== undefined && urlBase !== undefined;
  const asked = inAddress ? (new URLSearchParams(search).get(urlParam) ?? undefined) : kept;
  const isVisible = visible.some(({ key }) => key === asked);

  const addressOf = (key: string) => `${urlBase}?${urlParam}=${encodeURIComponent(key)}`;
  const correction = inAddress && first !== undefined && !isVisible ? addressOf(first) : undefined;
  useEffect(() => {
    if (correction && !hasLeft(`${urlBase}${search}`)) void navigate(correction, { replace: true });
    // The same address may come again before its correction was drawn.
  }, [correction, location, search, navigate, urlBase]);

  const choose = (key: string) => {
    if (inAddress) void navigate(addressOf(key));
    else if (!isControlled) setKept(key);
  };

  if (isControlled) return { activeKey: activeTabKey, choose };
  if (isVisible) return { activeKey: asked, choose };
  // In memory the correction is for good: the first choice is not taken up again when it becomes visible.
  if (!inAddress && kept !== first) setKept(first);
  return { activeKey: first, choose };
}
