import { isRegular } from '../../access/access';
import type { Actor, Call } from '../../http/call';
import { readDay } from '../../http/days';
import { refuse } from '../../http/reply';
import { fullNameOf } from '../../shared/fullNameOf';
import { allowedClients } from '../../store/allowedClients';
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

const peopleOf = ({ taskAssignees, taskReviewers }: TaskRow) => [
  ...taskAssignees.map(({ assigneeId }) => assigneeId),
  ...taskReviewers.map(({ reviewerId }) => reviewerId),
];

/** Why work for these clients can't be given to somebody who would never see it. */
export function hiddenFrom(
  { tables }: Actor,
  userId: number | undefined,
  clientIds: readonly (number | null | undefined)[],
) {
  const user = tables.users.get(userId ?? 0);
  const allowed = allowedClients(user);
  const hidden = allowed && clientIds.find((id) => id && !allowed.has(id));
  if (!user || !hidden) return undefined;
  return `${fullNameOf(user)} may not see ${tables.clients.get(hidden)?.name}. Please choose somebody else.`;
}

/** Refuses people who would never see the task that they are given; those who had it before stay. */
export function checkPeople(call: Actor, task: TaskRow, before?: TaskRow) {
  const known = before?.clientId === task.clientId ? peopleOf(before) : [];
  for (const id of peopleOf(task)) {
    const fault = known.includes(id) ? undefined : hiddenFrom(call, id, [task.clientId]);
    if (fault) refuse(fault);
  }
}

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
