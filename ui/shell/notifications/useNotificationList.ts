import { useCallback, useEffect, useRef, useState } from 'react';
import { logFailure } from '@/core/log/logFailure';
import type { UserNotification } from '@/core/types/userNotification';
import type { ReadState } from './notificationFilters';
import { getAllNotifications, getUnreadNotification } from './notificationService';

/** The notifications of a read state and a range of days; the former list stays until the new one is there. */
export function useNotificationList(state: ReadState, days: number) {
  const [items, setItems] = useState<UserNotification[]>();
  const wanted = useRef({ state, days, turn: 0 });

  const reload = useCallback(async () => {
    const { state, days } = wanted.current;
    const turn = ++wanted.current.turn;
    try {
      const reply = await (state === 'UnRead' ? getUnreadNotification() : getAllNotifications(days));
      if (turn === wanted.current.turn) setItems(reply?.data ?? []);
    } catch (error) {
      logFailure('Notifications could not be read:', error);
      setItems((old) => old ?? []);
    }
  }, []);

  useEffect(() => {
    Object.assign(wanted.current, { state, days });
    void reload();
  }, [state, days, reload]);

  return { items, reload };
}
