import { getUserName } from '@/core/session/loginStore';

/** What a new comment says besides its kind. */
export const writtenNow = (taskId: number, comment: string) => ({
  taskId,
  comment,
  commentedBy: getUserName() ?? '',
  createdDate: new Date().toISOString(),
});
