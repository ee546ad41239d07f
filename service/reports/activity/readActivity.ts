import type { ActivityMinutes } from '@/core/types/activityReport';
import type { UserRow } from '../../store/rows';
import type { Call } from '../../http/call';
import { bookedDay, isWithin, readDay, today } from '../../http/days';
import { forbidden, Refusal, refused } from '../../http/reply';
import { groupBy } from '../../shared/groupBy';
import { readSessions, readStretches, sumStretches, type Stretch } from './segments';

/** Every read of recorded activity is refused in the same way while the firm doesn't record it. */
export function needTracking(call: Call) {
  if (call.services.switches.activityDisabled || !call.isOn('ActivityTracking'))
    throw new Refusal(403, { ...refused('Activity tracking is off.'), code: 'activity_tracking_disabled' });
}

export function readPeriod(call: Call) {
  needTracking(call);
  return { from: readDay(call.query('from')) ?? today(), to: readDay(call.query('to')) ?? today() };
}
export type Period = ReturnType<typeof readPeriod>;

/** Administrators see everybody, supervisors the people of their teams and themselves. */
export function visibleUsers(call: Call): UserRow[] {
  const { tables, user, companyId } = call;
  const users = tables.users.of(companyId).filter((one) => one.hasAccount);
  if (user.role === 'Admin') return users;
  if (user.role !== 'Supervisor') forbidden();
  const teams = tables.teams.of(companyId).map((team) => ({
    people: new Set(tables.members.of(team.id).map((member) => member.userId)),
    leadUserId: team.leadUserId,
  }));
  const own = teams.filter(({ people, leadUserId }) => leadUserId === user.id || people.has(user.id));
  return users.filter((one) => one.id === user.id || own.some(({ people }) => people.has(one.id)));
}

/** Whole sessions: who leaves the computer on goes on with what was begun days before. */
const eventsOf = (call: Call, userId: number, from: string, to = '9') =>
  groupBy(call.tables.activityEvents.of(userId), ({ sessionId }) => sessionId)
    .filter(
      (events) =>
        events.some(({ occurredAt }) => occurredAt.slice(0, 10) <= to) &&
        events.some(({ occurredAt }) => occurredAt >= from),
    )
    .flat();

const isAtComputer = ({ state }: Stretch) => !['Idle', 'Break', 'Locked'].includes(state);

/** Each day from the first to the last sign of the person: a computer that is left on overnight is at work no more. */
export const stretchesOf = (call: Call, userId: number, { from, to }: Period): Stretch[] =>
  groupBy(readStretches(eventsOf(call, userId, from, to)), ({ day }) => day)
    .filter(([first]) => first!.day >= from && first!.day <= to)
    .flatMap((day) => day.slice(day.findIndex(isAtComputer), day.findLastIndex(isAtComputer) + 1));

/** How a user's computers stand now, from the events that today's timeline shows. */
export function sessionsOf(call: Call, userId: number) {
  const events = eventsOf(call, userId, today());
  // Of those who are away longer only the last sign is left to tell.
  return readSessions(events.length ? events : call.tables.activityEvents.of(userId).slice(-1));
}

export const byDay = (
  stretches: readonly Stretch[],
): { date: string; stretches: Stretch[]; minutes: ActivityMinutes }[] =>
  groupBy(stretches, ({ day }) => day).map((list) => ({
    date: list[0]!.day,
    stretches: list,
    minutes: sumStretches(list),
  }));

/** Booked minutes in the period by user, task or both, as the caller's key says. */
export function bookedMinutes(call: Call, { from, to }: Period) {
  const { tasks, timesheets } = call.tables;
  return timesheets
    .all()
    .filter(
      (entry) =>
        isWithin(bookedDay(entry), from, to) && tasks.get(entry.taskId)?.companyId === call.companyId,
    );
}
