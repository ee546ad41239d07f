import type { Actor } from '../http/call';
import type { TaskRow } from '../store/rows';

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

/** Whoever has got the task, other than those who had it before. */
export function tellAssignees(call: Actor, task: TaskRow, before: readonly number[] = []) {
  const added = task.taskAssignees.map((a) => a.assigneeId).filter((id) => !before.includes(id));
  notify(call, added, {
    title: 'A task was assigned to you',
    body: task.title,
    actionLink: `/task/${task.id}`,
    category: CATEGORY.task,
  });
}
