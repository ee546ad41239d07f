/*
 * Narrows a list in memory by read state and category; both conditions must hold.
 */
import type { UserNotification } from '@/core/types/userNotification';
import { isRead } from './notificationRecords';

export type ReadState = 'All' | 'Read' | 'UnRead';
export const ANY_CATEGORY = 'All';

/** `category` is a category's id as text, or any. */
export function filterNotifications(
  items: readonly UserNotification[],
  state: ReadState,
  category: string,
): UserNotification[] {
  // 'All' is tested before the conversion, since `Number('All')` is NaN and would match no
  // category.
  return items.filter(
    (item) =>
      (state === 'All' || isRead(item) === (state === 'Read')) &&
      (category === ANY_CATEGORY || item.category === Number(category)),
  );
}
