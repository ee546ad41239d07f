import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { NotificationList } from './NotificationList';
import { NotificationPreferences } from './NotificationPreferences';
import './NotificationsPage.css';

export function NotificationsPage() {
  useBreadCrumb({ text: 'Notifications', key: 'notifications', link: '#/notifications' }, true);
  return (
    <div className="notifications-page">
      <NotificationPreferences />
      <NotificationList />
    </div>
  );
}
