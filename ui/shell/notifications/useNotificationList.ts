import { useCallback, useEffect, useRef, useState } from 'react';
import { logFailure } from '@/core/log/logFailure';
import type { UserNotification } from '@/core/types/userNotification';
import type { ReadState } from './notificationFilters';
import { getAllNotifications, getUnreadNotification } from './notificationService';

/** The notifications of a read state and a range of days; the former list stays until the new one is there. */
export function useNotificationList(state: ReadState, days: number) {
  const [items, setItems] = useState<UserNotification[]>();
  const [hasFailed, setFailed] = useState(false);
  const [isReading, setReading] = useState(true);
  const wanted = useRef({ state, days, turn: 0 });

  const reload = useCallback(async () => {
    const { state, days } = wanted.current;
    const turn = ++wanted.current.turn;
    setReading(true);
    const read = state === 'UnRead' ? getUnreadNotification() : getAllNotifications(days);
    const reply = await read.catch((error: unknown) => {
      logFailure('Notifications could not be read:', error);
      return undefined;
    });
    if (turn !== wanted.current.turn) return;
    setReading(false);
    setFailed(!reply);
    // An empty list would say that there is no news, and the former one belongs to another choice.
    setItems(reply && (reply.data ?? []));
  }, []);

  useEffect(() => {
    Object.assign(wanted.current, { state, days });
    void reload();
  }, [state, days, reload]);

  return { items, isReading, hasFailed, reload };
}
