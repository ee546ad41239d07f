/*
 * Draws a row of the full list with body, actions, category and day. Marking it read touches two
 * separate lists, this page's and the bell's, and each is told to read again.
 */
import { memo } from 'react';
import { showSuccessToast } from '@/core/feedback/toasts';
import type { UserNotification } from '@/core/types/userNotification';
import { markRead } from './markRead';
import { NotificationActions } from './NotificationActions';
import { NotificationMeta } from './NotificationMeta';
import { announceRead } from './useUnreadNotifications';

interface Props {
  item: UserNotification;
  onStatusUpdate: () => void;
  getCategoryColor: (id: UserNotification['category']) => string;
  getCategoryLabel: (id: UserNotification['category']) => string;
}

/**
 * `memo` helps only while the parent passes the same functions; lookups made anew on each render
 * would defeat it.
 */
export const NotificationListItem = memo(function NotificationListItem({
  item,
  onStatusUpdate,
  getCategoryColor,
  getCategoryLabel,
}: Props) {
  const onMark = async () => {
    if (!(await markRead(item))) return;
    showSuccessToast('Notification marked as read successfully!');
    onStatusUpdate();
    // The bell holds its own unread list, which `onStatusUpdate` does not reach. The window event
    // makes its hook read again, as a quiet read that is not taken for news.
    announceRead();
  };
  return (
    <li className="notification-list-item">
      <div className="notification-list-item-text">
        <h3>{item.title}</h3>
        <p>{item.body}</p>
      </div>
      <div className="notification-list-item-side">
        <NotificationActions item={item} onMark={onMark} />
        <NotificationMeta
          color={getCategoryColor(item.category)}
          label={getCategoryLabel(item.category)}
          createDate={item.createDate}
        />
      </div>
    </li>
  );
});
