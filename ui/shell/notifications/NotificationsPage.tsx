/*
 * Puts the browser's notification switch above the full list and sets the breadcrumb, whose link
 * carries a '#' because routes live in the hash.
 */
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { NotificationList } from './NotificationList';
import { NotificationPreferences } from './NotificationPreferences';
import './NotificationsPage.css';

export function NotificationsPage() {
  useBreadCrumb({ text: 'Notifications', key: 'notifications', link: `#${appRoutes.Notifications}` }, true);
  return (
    <div className="notifications-page">
      <NotificationPreferences />
      <NotificationList />
    </div>
  );
}
