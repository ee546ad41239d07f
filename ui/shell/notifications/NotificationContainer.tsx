/*
 * Draws the bell button, with a dot while anything is unread, and mounts the panel only while the
 * menu is open. One hook holds the unread list for both, so a `refresh` asked for by the panel
 * also updates the dot. Mounting starts the push registration and the listening to the service
 * worker.
 */
import Bell from 'lucide-react/icons/bell';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { usePopupMenu } from '@/core/controls/menus/usePopupMenu';
import { listenToWorker } from './listenToWorker';
import { NotificationPanel } from './NotificationPanel';
import { getNotificationCategories } from './notificationService';
import { useUnreadNotifications } from './useUnreadNotifications';
import { registerWebPush } from './webPush';
import './NotificationContainer.css';

/** The bell of the header, with the panel of what is unread. */
export function NotificationContainer() {
  const { t } = useTranslation();
  const { isOpen, setOpen, ref, onKeyDown } = usePopupMenu<HTMLDivElement>();
  // The callback opens the panel without a click when a timed or first read finds news.
  const { unread, refresh } = useUnreadNotifications(() => setOpen(true));
  const { data: categories } = useLatestRead(
    'categories',
    async () => (await getNotificationCategories())?.data,
  );
  // The function returned is the effect's cleanup, so the worker is heard just as long as the bell
  // is mounted.
  useEffect(() => {
    void registerWebPush();
    return listenToWorker();
  }, []);

  const toggle = () => {
    // "Mark All as Read" also takes what came since the last read, and nobody would have seen it.
    if (!isOpen) refresh();
    setOpen(!isOpen);
  };
  // Closing takes the panel's focused control away, so focus goes to the container's first button,
  // which is the bell.
  const close = () => {
    setOpen(false);
    ref.current?.querySelector('button')?.focus();
  };

  return (
    <div ref={ref} className="notification-container" onKeyDown={onKeyDown}>
      <button
        type="button"
        className="header-tool"
        title={t('notification.title')}
        aria-label={t('notification.title')}
        aria-expanded={isOpen}
        onClick={toggle}
      >
        <Bell size={19} strokeWidth={1.7} aria-hidden />
        {unread.length > 0 && <span className="notification-dot" />}
      </button>
      {isOpen && (
        <NotificationPanel
          close={close}
          unreadNotifications={unread}
          categories={categories}
          refreshNotifications={refresh}
        />
      )}
    </div>
  );
}
