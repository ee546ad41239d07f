/*
 * Lists the unread notifications under the bell, with buttons to mark them all, to go to the full
 * page and to close. The panel holds no copy of the list: after a change it calls
 * `refreshNotifications`, and the container hands down the new one. An empty list disables the
 * marking and shows an icon instead of rows.
 */
import CheckCheck from 'lucide-react/icons/check-check';
import { useTranslation } from 'react-i18next';
import { Link } from 'react-router';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { NotificationCategory, UserNotification } from '@/core/types/userNotification';
import { GrowingRows } from '@/core/controls/display/GrowingRows';
import { CrossIcon } from '@/core/controls/icons/CrossIcon';
import { appRoutes } from '@/core/tables/appRoutes';
import { NotificationItem } from './NotificationItem';
import { markAllNotificationsAsRead } from './notificationService';
import './NotificationPanel.css';

/**
 * `categories` is optional because the container has none until its own read has answered.
 */
interface Props {
  close: () => void;
  unreadNotifications: readonly UserNotification[];
  categories?: readonly NotificationCategory[];
  refreshNotifications: () => void;
}

/**
 * Stands in for missing categories with one identity across renders.
 */
const NO_CATEGORIES: NotificationCategory[] = [];

export function NotificationPanel({
  close,
  unreadNotifications,
  categories = NO_CATEGORIES,
  refreshNotifications,
}: Props) {
  const { t } = useTranslation();
  const marking = useOneAtATime();

  const markAll = () =>
    marking.run(async () => {
      // Only the request stands inside the `try`, so that an error from the toast or the refresh
      // is not reported as a failed marking.
      try {
        // Sends no ids, so the rows on screen do not limit what gets marked.
        await markAllNotificationsAsRead();
      } catch {
        showErrorToast(t('notification.markAllAsReadError'));
        // Leaves before the refresh: the rows stay, and the user can press the button again.
        return;
      }
      showSuccessToast(t('notification.markAllAsReadSuccess'));
      // Reading again is what empties the list and takes the dot off the bell.
      refreshNotifications();
    });

  return (
    <section className="notification-panel" aria-label={t('notification.title')}>
      <header className="notification-panel-header">
        <h2>{t('notification.title')}</h2>
        <button
          type="button"
          className="notification-panel-link"
          disabled={unreadNotifications.length === 0}
          onClick={markAll}
        >
          {t('notification.markAllAsRead')}
        </button>
        <Link to={appRoutes.Notifications} className="notification-panel-link" onClick={close}>
          {t('notification.viewAll')}
        </Link>
        <button type="button" className="icon-button" aria-label={t('common.close')} onClick={close}>
          <CrossIcon />
        </button>
      </header>
      {unreadNotifications.length === 0 && (
        <CheckCheck className="notification-panel-empty" size={28} strokeWidth={1.4} aria-hidden />
      )}
      <ul className="notification-panel-list">
        <GrowingRows
          rows={unreadNotifications}
          draw={(item) => (
            <NotificationItem
              key={item.id}
              item={item}
              categories={categories}
              refreshNotifications={refreshNotifications}
            />
          )}
        />
      </ul>
    </section>
  );
}
