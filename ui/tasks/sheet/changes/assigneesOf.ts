/*
 * Turns chosen user ids into the assignee records of a task.
 */
import { getUserId } from '@/core/session/loginStore';
import type { CompanyUser } from '@/core/types/companyUser';
import type { TaskAssignee } from '@/core/types/task';
import { findById } from '@/core/sheet/names/findById';

/** One assignee for each user, in order; those already on the task stay as they are. */
export function assigneesOf(
  userIds: readonly number[],
  users: readonly CompanyUser[],
  present: readonly TaskAssignee[] = [],
): TaskAssignee[] {
  // The ids alone decide who remains: with 7 and 8 present, [8, 9] keeps the record of 8, makes
  // one for 9 and drops 7.
  return userIds.map((assigneeId) => {
    const kept = present.find((assignee) => Number(assignee.assigneeId) === assigneeId);
    if (kept) return kept;
    const user = findById(users, assigneeId);
    // An unknown user still gets a record, with empty names.
    return {
      assigneeId,
      assigneeName: user?.fullName || user?.userName || '',
      assigneeUserName: user?.userName || user?.fullName || '',
      createdBy: getUserId(),
      createdDate: new Date().toISOString(),
    };
  });
}
