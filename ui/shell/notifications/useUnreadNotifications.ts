import { useCallback, useEffect, useRef } from 'react';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { UserNotification } from '@/core/types/userNotification';
import { getUnreadNotification } from './notificationService';

const READ_AGAIN_MS = 600_000;
const NONE: UserNotification[] = [];
const READ_EVENT = 'notificationRead';

/** Told by the page that lists all notifications, whose bell stands elsewhere. */
export const announceRead = () => window.dispatchEvent(new Event(READ_EVENT));

/** The unread list, read again every ten minutes; in companies that want it loud, `onNews` hears of any. */
export function useUnreadNotifications(onNews: () => void) {
  /** What its user asks for, or leaves after one was read, is no news. */
  const isQuiet = useRef(false);
  const { data = NONE, reload } = useLatestRead('unread', async () => {
    const list = (await getUnreadNotification())?.data;
    if (!isQuiet.current && list?.length && isFeatureFlagOn(featureFlags.LoudAlerts)) onNews();
    isQuiet.current = false;
    return list;
  });
  const refresh = useCallback(() => {
    isQuiet.current = true;
    void reload();
  }, [reload]);
  useEffect(() => {
    // `everyMs` rests while the window is hidden, where news must be heard too.
    const timer = setInterval(reload, READ_AGAIN_MS);
    window.addEventListener(READ_EVENT, refresh);
    return () => {
      clearInterval(timer);
      window.removeEventListener(READ_EVENT, refresh);
    };
  }, [reload, refresh]);
  return { unread: data, refresh };
}
