import type { QueryClient } from '@tanstack/react-query';
import { getUserId, onLoginChange } from '@/core/session/loginStore';
import { handTimerOver, takeClosedTimer } from '@/core/timer/taskTimerStore';

const LAST_USER = 'kestrova.lastUserId';

/**
 * Whoever signs in next in this window sees no cached read of the user before, and doesn't find
 * their running task timer, which waits for its owner.
 */
export function forgetFormerUser(queryClient: QueryClient): () => void {
  const note = () => {
    const userId = getUserId();
    if (userId === undefined) return;
    const last = sessionStorage.getItem(LAST_USER);
    if (last !== null && last !== String(userId)) {
      queryClient.clear();
      handTimerOver(last, String(userId));
    }
    takeClosedTimer(userId);
    sessionStorage.setItem(LAST_USER, String(userId));
  };
  note();
  return onLoginChange((record) => {
    if (record) note();
    else queryClient.clear();
  });
}
