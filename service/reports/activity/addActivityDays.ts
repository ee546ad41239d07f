/*
 * Fills the sample world with tracked days at the computer. For each user it walks from 34 days
 * back up to today, draws a plan of events with gaps in minutes, and turns the running sum of the
 * gaps into local clock times that carry the zone's offset. The rows of a user are added in time
 * order under one shared session id, so a past day relies on its closing Logout to clear the state
 * before the next Login.
 */
import type { ActivityEventType } from '@/core/types/activityEvent';
import { DAY_MS } from '@/core/format/calendarUnits';
import { dayOf } from '../../http/days';
import type { SampleWorld } from '../../shared/sample/SampleWorld';

/** Marks the days that nobody has worked. */
export const SAMPLE_SESSION = 'sample';

const DAYS = 34;
const two = (value: number) => String(value).padStart(2, '0');

function stamp(day: Date, minutes: number): string {
  // getTimezoneOffset counts the minutes behind UTC, so India's -330 turns into 330 and is written
  // as +05:30.
  const zone = -day.getTimezoneOffset();
  const offset = `${zone < 0 ? '-' : '+'}${two(Math.floor(Math.abs(zone) / 60))}:${two(Math.abs(zone) % 60)}`;
  return `${dayOf(day)}T${two(Math.floor(minutes / 60))}:${two(minutes % 60)}:00.000${offset}`;
}

/** Usual days at the computer: work on two tasks, a portal, a lunch break, a locked screen; today up to now. */
export function addActivityDays({ tables, companyId, users, random }: SampleWorld) {
  const tasks = tables.tasks.of(companyId);
  const now = new Date();
  for (const [place, user] of users.entries()) {
    // One has never signed in.
    if (users.length > 5 && place === users.length - 1) continue;
    const own = tasks.filter(
      (task) => task.estimatedMinutes >= 240 && task.taskAssignees.some((a) => a.assigneeId === user.id),
    );
    // A company without tasks yields id 0, which stateOf in readSession treats as no task.
    const ids = own.length ? own.map((task) => task.id) : [tasks[0]?.id ?? 0];
    for (let back = DAYS; back >= 0; back -= 1) {
      const day = new Date(now.getTime() - back * DAY_MS);
      // Sundays stay empty, even when it is today; the absence chance is for past days, as a back
      // of 0 skips the draw.
      if (day.getDay() === 0 || (back && random.chance(0.08))) continue;
      const [first, second] = [random.pick(ids), random.pick(ids)];
      const start = 540 + random.int(0, 45);
      // The numbers are gaps after the entry before, not clock times.
      const plan: [type: ActivityEventType, after: number, taskId?: number][] = [
        ['Login', 0],
        ['TaskStarted', random.int(5, 25), first],
        ['PortalOpened', random.int(30, 60), first],
        ['PortalClosed', random.int(15, 50), first],
        ['IdleStarted', random.int(10, 40)],
        ['IdleEnded', random.int(4, 25)],
        ['TaskPaused', random.int(20, 50), first],
        ['ScreenLocked', random.int(1, 6)],
        ['ScreenUnlocked', random.int(30, 50)],
        ['TaskResumed', random.int(1, 8), first],
        ['TaskStopped', random.int(30, 70), first],
        ['TaskStarted', random.int(5, 30), second],
        ['ScreenLocked', random.int(40, 80)],
        ['ScreenUnlocked', random.int(5, 20)],
        ['TaskStopped', random.int(30, 80), second],
        ['Logout', random.int(5, 30)],
      ];
      const latest = back ? 1440 : now.getHours() * 60 + now.getMinutes();
      let at = start;
      for (const [type, after, taskId] of plan) {
        // When the next event would lie after now, heartbeats 4 minutes apart fill the time and
        // the rest of the plan is dropped: from 600 with latest at 610 they fall on 604, 608 and
        // 610. While at is still the start, no heartbeat is written.
        if (at + after > latest) {
          while (at > start && at < latest)
            add(user.id, 'Heartbeat', stamp(day, (at = Math.min(at + 4, latest))));
          break;
        }
        at += after;
        add(user.id, type, stamp(day, at), taskId);
      }
    }
  }
  function add(userId: number, type: ActivityEventType, occurredAt: string, taskId?: number) {
    tables.activityEvents.add({ userId, type, occurredAt, taskId, sessionId: SAMPLE_SESSION });
  }
}
