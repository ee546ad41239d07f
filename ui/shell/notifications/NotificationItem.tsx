/*
 * Draws one row of the bell's panel and lets its user mark it read. The row keeps no state of its
 * own: it goes away when the list read again no longer holds it.
 */
import type { NotificationCategory, UserNotification } from '@/core/types/userNotification';
import { markRead } from './markRead';
import { NotificationActions } from './NotificationActions';
import { NotificationMeta } from './NotificationMeta';
import { categoryOf } from './notificationRecords';

interface Props {
  item: UserNotification;
  categories: readonly NotificationCategory[];
  refreshNotifications: () => void;
}

/** An unread notification in the panel. */
export function NotificationItem({ item, categories, refreshNotifications }: Props) {
  // False needs no message here, as `markRead` has shown one for a failed request. It is also the
  // answer for an item without an entry of the user.
  const onMark = async () => {
    if (await markRead(item)) refreshNotifications();
  };
  return (
    <li className="notification-item">
      <div className="notification-item-line">
        <span className="notification-item-title">{item.title}</span>
        <NotificationActions item={item} onMark={onMark} />
      </div>
      <NotificationMeta {...categoryOf(categories, item.category)} createDate={item.createDate} />
    </li>
  );
}
