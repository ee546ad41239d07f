import type { ActivityMinutes } from '@/core/types/activityReport';
import type { UserRow } from '../../store/rows';
import type { Call } from '../../http/call';
import { bookedDay, DAY_MS, isWithin, readDay, today } from '../../http/days';
import { collect } from '../../http/longRead';
import { forbidden, Refusal, refused } from '../../http/reply';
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

/** A night's work began the day before. */
const eventsOf = (call: Call, userId: number, from: string, to?: string) => {
  const dayBefore = new Date(Date.parse(`${from}T00:00Z`) - DAY_MS).toISOString().slice(0, 10);
  return call.tables.activityEvents
    .of(userId)
    .filter(({ occurredAt }) => occurredAt >= dayBefore && (!to || occurredAt.slice(0, 10) <= to));
};

export const stretchesOf = (call: Call, userId: number, { from, to }: Period): Stretch[] =>
  readStretches(eventsOf(call, userId, from, to)).filter(({ day }) => day >= from && day <= to);

/** How a user's computers stand now, from the events that today's timeline shows. */
export function sessionsOf(call: Call, userId: number) {
  const events = eventsOf(call, userId, today());
  // Of those who are away longer only the last sign is left to tell.
  return readSessions(events.length ? events : call.tables.activityEvents.of(userId).slice(-1));
}

export function byDay(
  stretches: readonly Stretch[],
): { date: string; stretches: Stretch[]; minutes: ActivityMinutes }[] {
  const days = new Map<string, Stretch[]>();
  for (const stretch of stretches) {
    const day = days.get(stretch.day);
    if (day) day.push(stretch);
    else days.set(stretch.day, [stretch]);
  }
  return [...days].map(([date, list]) => ({ date, stretches: list, minutes: sumStretches(list) }));
}

/** Booked minutes in the period by user, task or both, as the caller's key says. */
export function* bookedMinutes(call: Call, { from, to }: Period) {
  const { tasks, timesheets } = call.tables;
  return yield* collect(timesheets.all(), (entry) =>
    isWithin(bookedDay(entry), from, to) && tasks.get(entry.taskId)?.companyId === call.companyId
      ? entry
      : undefined,
  );
}
