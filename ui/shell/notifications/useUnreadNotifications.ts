import { useCallback, useEffect } from 'react';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { UserNotification } from '@/core/types/userNotification';
import { getUnreadNotification } from './notificationService';

const READ_AGAIN_MS = 600_000;
const NONE: UserNotification[] = [];

/** The unread list, read again every ten minutes; in companies that want it loud, `onNews` hears of any. */
export function useUnreadNotifications(onNews: () => void) {
  const { data = NONE, reload } = useLatestRead('unread', async () => {
    const list = (await getUnreadNotification())?.data ?? NONE;
    if (list.length > 0 && isFeatureFlagOn(featureFlags.LoudAlerts)) onNews();
    return list;
  });
  useEffect(() => {
    const timer = setInterval(reload, READ_AGAIN_MS);
    return () => clearInterval(timer);
  }, [reload]);
  return { unread: data, refresh: useCallback(() => void reload(), [reload]) };
}
