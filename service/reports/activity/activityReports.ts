/*
 * Turns recorded activity and timesheet entries into reports: a summary per user, days, a
 * timeline, the present state, tasks and short remarks. Recorded time comes as stretches from
 * stretchesOf and booked time from bookedMinutes; the two are shown side by side and never added
 * together. Reports on others are limited to visibleUsers, and task titles to what the caller may
 * see. insights draws on the results of summary and tasks, so a change to their figures changes
 * its remarks too.
 */
import { DAY_MS } from '@/core/format/calendarUnits';
import { byRank, leaders, ownRecords } from '../../access/access';
import type {
  ActivityDay,
  ActivityInsight,
  ActivityLiveRow,
  ActivityMinutes,
  ActivitySegment,
  ActivitySummary,
  ActivityTaskRow,
  ActivityUserSummary,
} from '@/core/types/activityReport';
import type { UserRow } from '../../store/rows';
import type { Call } from '../../http/call';
import { bookedDay, isWithin, readDay } from '../../http/days';
import { notFound, refuse } from '../../http/reply';
import { get, type Route } from '../../http/router';
import { fullNameOf } from '../../shared/fullNameOf';
import {
  bookedMinutes,
  byDay,
  needTracking,
  readPeriod,
  sessionsOf,
  stretchesOf,
  visibleUsers,
  type Period,
} from './readActivity';
import { mostActive, noMinutes, textOf } from './segments';

/**
 * In minutes, so 480 for each active day.
 */
const DAILY_TARGET = 8 * 60;
/**
 * A session that has been silent for three minutes or longer no longer counts as online.
 */
const HEARD_MS = 3 * 60_000;

/**
 * Null means that there is nothing to compare with, which is different from a ratio of 0.
 */
const ratio = (part: number, whole: number) => (whole > 0 ? part / whole : null);
const sumOf = (list: readonly number[]) => list.reduce((sum, one) => sum + one, 0);

/**
 * Adds into its first argument and returns it. Sums therefore start from noMinutes() and not from
 * the first day, whose own figures would be changed otherwise.
 */
function addMinutes(sums: ActivityMinutes, more: ActivityMinutes) {
  for (const key of Object.keys(sums) as (keyof ActivityMinutes)[]) sums[key] += more[key];
  return sums;
}

/**
 * Reads the clock time by position from text such as 2026-03-02T09:12:00, which gives 552.
 */
const minuteOfDay = (text: string) => Number(text.slice(11, 13)) * 60 + Number(text.slice(14, 16));

/** The average of minutes of the day as a clock time, such as "09:12". */
function averageClock(minutes: readonly number[]): string | null {
  if (!minutes.length) return null;
  // Rounding comes before the split into hours and minutes, so the minutes never reach 60: 540 and
  // 561 average 550.5, become 551 and read 09:11.
  const average = Math.round(sumOf(minutes) / minutes.length);
  return [Math.floor(average / 60), average % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** Sundays are free. */
function workingDays({ from, to }: Period): number {
  let count = 0;
  // Both ends count, so Monday 2026-03-02 to Sunday 2026-03-08 gives 6. Reading the days as UTC
  // keeps each step exactly one day long, also when clocks change.
  for (let day = Date.parse(`${from}T00:00Z`); day <= Date.parse(`${to}T00:00Z`); day += DAY_MS)
    if (new Date(day).getUTCDay() !== 0) count += 1;
  return count;
}

function summary(call: Call): ActivitySummary {
  const period = readPeriod(call);
  const booked = new Map<number, number>();
  for (const { userId, timeSpent } of bookedMinutes(call, period))
    booked.set(userId, (booked.get(userId) ?? 0) + timeSpent);
  const completed = new Map<number, number>();
  for (const task of call.tables.tasks.of(call.companyId)) {
    // A finished task counts in full for each of its assignees, so these numbers can add up to
    // more than the tasks completed.
    if (isWithin(readDay(task.completedDate), period.from, period.to))
      for (const { assigneeId } of task.taskAssignees)
        completed.set(assigneeId, (completed.get(assigneeId) ?? 0) + 1);
  }

  const describe = (user: UserRow): ActivityUserSummary => {
    const days = byDay(stretchesOf(call, user.id, period));
    const minutes = days.reduce((sums, day) => addMinutes(sums, day.minutes), noMinutes());
    // Breaks and locked time don't lower the focus: 240 minutes of work in 400 online, with 60 of
    // break and 40 locked, give 240 / 300 = 0.8.
    const focusRatio = ratio(minutes.working, minutes.online - minutes.break - minutes.locked);
    // Measured against active days only, and it may exceed 1; the score caps it.
    const utilization = ratio(minutes.working, days.length * DAILY_TARGET);
    // The inner limit avoids dividing by 0 when the period is a single Sunday, the outer one keeps
    // work on Sundays from raising attendance above 1.
    const attendance = Math.min(1, days.length / Math.max(1, workingDays(period)));
    // The weights add up to 100. A utilization of 0.5, a focus of 0.8 and full attendance give
    // 22.5 + 28 + 20 = 70.5. A missing ratio counts as 0.
    const score = 45 * Math.min(1, utilization ?? 0) + 35 * (focusRatio ?? 0) + 20 * attendance;
    return {
      userId: user.id,
      userName: fullNameOf(user),
      daysActive: days.length,
      minutes,
      focusRatio,
      utilizationOnActiveDays: utilization,
      timesheetMinutes: booked.get(user.id) ?? 0,
      tasksCompleted: completed.get(user.id) ?? 0,
      avgFirstActivity: averageClock(days.map((day) => minuteOfDay(day.stretches[0]!.startedAt))),
      avgLastActivity: averageClock(
        days.map(({ stretches }) => {
          const { startedAt, minutes: lasting } = stretches.at(-1)!;
          // Work into the night ends its first day at 24:00, not at 00:00.
          return minuteOfDay(startedAt) + lasting;
        }),
      ),
      productivityScore: days.length ? score : null,
    };
  };
  const all = visibleUsers(call).map(describe);
  // People without recorded activity are only named in the reply, so timesheet entries of theirs
  // don't appear in it.
  const users = all.filter((user) => user.daysActive > 0);
  return {
    totals: users.reduce((sums, user) => addMinutes(sums, user.minutes), noMinutes()),
    users,
    usersWithNoActivity: all.filter((user) => !user.daysActive).map(({ userName }) => ({ userName })),
  };
}

function daily(call: Call, userId: number): { days: ActivityDay[] } {
  const period = readPeriod(call);
  const booked = new Map<string, number>();
  for (const entry of bookedMinutes(call, period)) {
    const day = bookedDay(entry);
    // The entries cover more than this user, so the others are passed over here.
    if (entry.userId === userId) booked.set(day, (booked.get(day) ?? 0) + entry.timeSpent);
  }
  const recorded = new Map(byDay(stretchesOf(call, userId, period)).map((day) => [day.date, day.minutes]));
  // Time may be entered for a day on which nothing was recorded.
  const dates = [...new Set([...recorded.keys(), ...booked.keys()])].sort();
  return {
    days: dates.map((date) => ({
      date: `${date}T00:00:00`,
      minutes: recorded.get(date) ?? noMinutes(),
      timesheetMinutes: booked.get(date) ?? 0,
    })),
  };
}

/**
 * Gives an empty title for no task, a task of another company and one the caller may not see, so
 * the time stays visible but the title doesn't.
 */
const titleOf = (call: Call, taskId: number | null | undefined) => {
  const task = call.tables.tasks.get(taskId ?? 0);
  return task?.companyId === call.companyId && call.maySeeTask(task) ? task.title : '';
};

function timeline(call: Call, userId: number): ActivitySegment[] {
  needTracking(call);
  const day = readDay(call.query('date')) || refuse('Please choose a day.');
  // The same day at both ends limits the period to that day; the day itself is then dropped from
  // the stretches, as the caller asked for it.
  return stretchesOf(call, userId, { from: day, to: day }).map(({ day: _, taskId, ...stretch }) => ({
    ...stretch,
    taskId: taskId ?? 0,
    taskTitle: titleOf(call, taskId),
  }));
}

function live(call: Call): ActivityLiveRow[] {
  needTracking(call);
  return visibleUsers(call).map((user) => {
    // Newest first, because lastSeenAt below is taken from the first session, also when that one
    // is no longer heard.
    const sessions = sessionsOf(call, user.id).sort((a, b) => b.lastSeen - a.lastSeen);
    const isHeard = ({ lastSeen }: (typeof sessions)[number]) => Date.now() - lastSeen < HEARD_MS;
    // Without a session heard lately the defaults apply: Offline, no task and no start.
    const { state = 'Offline', taskId, since = 0 } = mostActive(sessions.filter(isHeard)) ?? {};
    const isOnline = state !== 'Offline';
    return {
      userId: user.id,
      userName: fullNameOf(user),
      isOnline,
      state,
      taskId,
      taskTitle: titleOf(call, taskId),
      stateSince: isOnline ? textOf(since) : null,
      lastSeenAt: sessions[0]?.lastSeenAt ?? null,
    };
  });
}

function tasks(call: Call): ActivityTaskRow[] {
  const period = readPeriod(call);
  const found = new Map<number, { tracked: number; booked: number; people: Set<number> }>();
  // Hands out the stored object itself, so adding to its fields changes the entry in found. A task
  // gets its entry from whichever comes first, tracked or booked time.
  const factsOf = (taskId: number) => {
    const facts = found.get(taskId) ?? { tracked: 0, booked: 0, people: new Set<number>() };
    found.set(taskId, facts);
    return facts;
  };
  const users = visibleUsers(call);
  for (const { id } of users) {
    for (const { state, taskId, minutes } of stretchesOf(call, id, period)) {
      // Only work on a task counts; other states and work without a task have no row to go to.
      if (state !== 'Working' || !taskId) continue;
      const facts = factsOf(taskId);
      facts.tracked += minutes;
      facts.people.add(id);
    }
  }
  const seen = new Set(users.map(({ id }) => id));
  for (const { taskId, userId, timeSpent } of bookedMinutes(call, period)) {
    // Booked minutes are held to the same users as the tracked ones, so the two columns describe
    // the same people.
    if (!seen.has(userId)) continue;
    const facts = factsOf(taskId);
    facts.booked += timeSpent;
    facts.people.add(userId);
  }
  // Tasks that are gone, belong to another company or are closed to the caller drop out. The
  // estimate is compared with the larger of the two times, not their sum, since both may record
  // the same work: 300 tracked and 240 booked against 120 planned give 2.5. Without an estimate
  // the ratio is null.
  const rows = [...found].flatMap(([taskId, { tracked, booked, people }]) => {
    const task = call.tables.tasks.get(taskId);
    if (!task || task.companyId !== call.companyId || !call.maySeeTask(task)) return [];
    return {
      taskId,
      title: task.title,
      clientName: call.tables.clients.get(task.clientId ?? 0)?.name ?? null,
      estimatedMinutes: task.estimatedMinutes,
      trackedMinutes: tracked,
      timesheetMinutes: booked,
      estimateRatio: ratio(Math.max(tracked, booked), task.estimatedMinutes),
      workerCount: people.size,
    };
  });
  return rows.sort((a, b) => b.trackedMinutes - a.trackedMinutes || b.timesheetMinutes - a.timesheetMinutes);
}

const hours = (minutes: number) => `${(minutes / 60).toFixed(1)} hours`;

/** Few and plain: what a manager would ask about anyway. */
function insights(call: Call): { insights: ActivityInsight[] } {
  const list: ActivityInsight[] = [];
  for (const { userName, minutes, timesheetMinutes, focusRatio, daysActive } of summary(call).users) {
    // From two hours of work on, less than a quarter of it in the timesheet earns a remark: 240
    // minutes worked and 50 entered do, 60 entered don't.
    if (minutes.working >= 120 && timesheetMinutes < minutes.working / 4)
      list.push({
        severity: 'info',
        userName,
        message: `Worked ${hours(minutes.working)} with the timer running and entered ${hours(timesheetMinutes)} in the timesheet.`,
      });
    if (daysActive >= 3 && (focusRatio ?? 0) >= 0.8)
      list.push({
        severity: 'positive',
        userName,
        message: `Spent ${Math.round((focusRatio ?? 0) * 100)}% of the time at the computer on tasks.`,
      });
  }
  // Keeps tasks that took more than twice their estimate; those without one count as 0 and drop
  // out. The order of tasks remains, so the five named are those with the most tracked time, not
  // the largest overrun.
  const late = tasks(call).filter((task) => (task.estimateRatio ?? 0) > 2);
  for (const { taskId, title, trackedMinutes, timesheetMinutes, estimatedMinutes } of late.slice(0, 5))
    list.push({
      severity: 'warning',
      message: `#${taskId} ${title} has taken ${hours(Math.max(trackedMinutes, timesheetMinutes))}; ${hours(estimatedMinutes)} were planned.`,
    });
  return { insights: list };
}

/** A user whom the caller may look at. */
function userOf(call: Call): number {
  needTracking(call);
  // Looks only among the visible users, so an id outside them ends in notFound before a report is
  // made.
  return (visibleUsers(call).find(({ id }) => id === call.id()) ?? notFound()).id;
}

/**
 * The routes for the caller's own records pass call.user.id and so need no userOf; those with an
 * id in the path must go through it, since daily and timeline don't check the user they are given.
 */
export const activityReportRoutes: Route[] = [
  get('activity-reports/summary', byRank(leaders), summary),
  get('activity-reports/insights', byRank(leaders), insights),
  get('activity-reports/live', byRank(leaders), live),
  get('activity-reports/tasks', byRank(leaders), tasks),
  get('activity-reports/users/{id}/daily', byRank(leaders), (call) => daily(call, userOf(call))),
  get('activity-reports/users/{id}/timeline', byRank(leaders), (call) => timeline(call, userOf(call))),
  get('activity-tracking/me/daily', ownRecords, (call) => daily(call, call.user.id)),
  get('activity-tracking/me/timeline', ownRecords, (call) => timeline(call, call.user.id)),
];
