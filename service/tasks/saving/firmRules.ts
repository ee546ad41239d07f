import { isRegular } from '../../access/access';
import type { Call } from '../../http/call';
import { readDay } from '../../http/days';
import { refuse } from '../../http/reply';
import type { TaskRow } from '../records';

const isRestricted = (call: Call) => isRegular(call.user) && call.isOn('TaskRestrictionForRegularUsers');

/** What others decide of a task, in a form that can be compared. */
const decided = ({ clientId, startDate, targetDate, taskAssignees, taskReviewers }: TaskRow) =>
  JSON.stringify([
    clientId,
    readDay(startDate),
    readDay(targetDate),
    taskAssignees.map(({ assigneeId }) => assigneeId),
    taskReviewers.map(({ reviewerId }) => reviewerId),
  ]);

/** Why a task can't be kept with this target date. */
export const targetDateFault = (call: Call, targetDate: string | null | undefined) =>
  !targetDate && call.isOn('IsDueDateMandatory') ? 'Target date is required.' : undefined;

/** Refuses a change that the firm's switches keep from the caller, whichever screen sends it. */
export function checkChange(call: Call, task: TaskRow, fields: Partial<TaskRow>) {
  const next = { ...task, ...fields };
  if (isRestricted(call)) {
    if (decided(next) !== decided(task))
      refuse("Your firm lets only supervisors change a task's client, people and dates.");
    return;
  }
  const fault = targetDateFault(call, next.targetDate);
  if (fault) refuse(fault);
}
