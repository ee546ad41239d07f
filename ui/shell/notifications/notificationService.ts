import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { NotificationCategory, UserNotification } from '@/core/types/userNotification';

const PUSH_LIMIT_MS = 3000;

export const getUnreadNotification = (): HttpReply<UserNotification[]> =>
  listOf(httpHelper.get('notifications/unread'));

/** Read and unread ones of the last 7, 14 or 30 days. */
export const getAllNotifications = (days: number): HttpReply<UserNotification[]> =>
  listOf(httpHelper.get(`notifications?days=${days}`));

export const getNotificationCategories = (): HttpReply<NotificationCategory[]> =>
  listOf(httpHelper.get('notifications/categories'));

/** Marks one read; `id` is that of the user's own `NotificationUser` entry. Rejects on failure. */
export const patchNotification = (id: number): HttpReply<unknown> =>
  httpHelper.patch(`notifications/${id}`, { hasRead: true }, true);

/** Rejects on failure. */
export const markAllNotificationsAsRead = (): HttpReply<unknown> =>
  httpHelper.patch('notifications/read-all', {}, true);

export const saveWebPushSubscription = (subscription: PushSubscription): HttpReply<unknown> =>
  httpHelper.post('notifications/push-subscriptions', subscription.toJSON(), true);

export const dropWebPushSubscription = (endpoint: string): HttpReply<unknown> =>
  httpHelper.delete('notifications/push-subscriptions', { endpoint }, true, { timeout: PUSH_LIMIT_MS });
