import type { Actor } from '../http/call';

export const CATEGORY = { task: 1, comment: 2, review: 3, deadline: 4 } as const;

/** Tells colleagues about something; nobody is told of what they did themselves. */
export function notify(
  call: Actor,
  userIds: Iterable<number>,
  about: { title: string; body: string; actionLink: string; category: number },
) {
  for (const userId of new Set(userIds)) {
    if (userId === call.user.id || call.tables.users.get(userId)?.companyId !== call.companyId) continue;
    call.tables.notifications.add({
      ...about,
      userId,
      companyId: call.companyId,
      createDate: new Date().toISOString(),
      hasRead: false,
    });
  }
}
