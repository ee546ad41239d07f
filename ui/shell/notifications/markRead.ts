import { showErrorToast } from '@/core/feedback/toasts';
import type { UserNotification } from '@/core/types/userNotification';
import { ownEntry } from './notificationRecords';
import { patchNotification } from './notificationService';

/** Marks a notification read for the signed-in user; true once the server has done it. */
export async function markRead(item: UserNotification): Promise<boolean> {
  const id = ownEntry(item)?.id;
  if (!id) return false;
  try {
    await patchNotification(id);
    return true;
  } catch {
    showErrorToast('Error marking notification as read');
    return false;
  }
}
