import { mayReview } from '@/core/rules/mayReview';
import type { Actor } from '../http/call';
import type { TaskRow } from '../store/rows';
import { fullNameOf } from './fullNameOf';

export const CATEGORY = { task: 1, comment: 2, review: 3, deadline: 4, leave: 5 } as const;

/** Tells colleagues about something, and who did it; nobody is told of what they did themselves. */
export function notify(
  call: Actor,
  userIds: Iterable<number>,
  about: { title: string; body?: string; actionLink: string; category: number },
) {
  for (const userId of new Set(userIds)) {
    if (userId === call.user.id || call.tables.users.get(userId)?.companyId !== call.companyId) continue;
    call.tables.notifications.add({
      body: fullNameOf(call.user),
      ...about,
      userId,
      companyId: call.companyId,
      createDate: new Date().toISOString(),
      hasRead: false,
    });
  }
}

/** Whom "All Users" and "All Reviewers" stand for, whose id is 0. */
export const allColleagues = ({ tables, companyId }: Actor) => tables.users.of(companyId).map(({ id }) => id);

export const allReviewers = ({ tables, companyId }: Actor) =>
  tables.users.of(companyId).flatMap((user) => (mayReview(user) ? user.id : []));

/**
 * Tells whoever has got tasks; several at once are told of together, by what they come from. `before` holds for each
 * task whose it was already.
 */
export function tellAssignees(
  call: Actor,
  given: readonly TaskRow[],
  source = '',
  before: readonly (readonly number[])[] = [],
) {
  const tasksOf = new Map<number, TaskRow[]>();
  for (const [place, task] of given.entries())
    for (const { assigneeId } of task.taskAssignees)
      if (!before[place]?.includes(assigneeId)) {
        const tasks = tasksOf.get(assigneeId);
        if (tasks) tasks.push(task);
        else tasksOf.set(assigneeId, [task]);
      }
  for (const [userId, tasks] of tasksOf) {
    const [task, ...others] = tasks as [TaskRow];
    notify(call, userId ? [userId] : allColleagues(call), {
      category: CATEGORY.task,
      ...(others.length
        ? {
            title: `${tasks.length} tasks were assigned to you`,
            body: source,
            // The other lists show the tasks of a period, and these may begin after it.
            actionLink: '/board?tab=mytask',
          }
        : { title: `Assigned to you: ${task.title}`, actionLink: `/task/${task.id}` }),
    });
  }
}
