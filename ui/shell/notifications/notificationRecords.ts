/*
 * Looks up what belongs to a notification: its category, and the entry of whoever is signed in at
 * the time of the call.
 */
import { getUserId } from '@/core/session/loginStore';
import type { NotificationCategory, UserNotification } from '@/core/types/userNotification';

const DEFAULT_CATEGORY = { label: 'General', color: '#6B7280' };

export const categoryOf = (categories: readonly NotificationCategory[], id: number | null | undefined) =>
  categories.find((category) => category.id === id) ?? DEFAULT_CATEGORY;

/** The signed-in user's own state of a notification. */
export const ownEntry = ({ notificationUsers }: UserNotification) => {
  const userId = getUserId();
  return notificationUsers?.find((entry) => entry.userId === userId);
};

/**
 * The strict comparison makes a missing entry count as unread.
 */
export const isRead = (item: UserNotification): boolean => ownEntry(item)?.hasRead === true;
