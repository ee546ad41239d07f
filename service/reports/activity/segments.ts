import type { ActivityEventType } from '@/core/types/activityEvent';
import type { ActivityMinutes, ActivitySegment, ActivityState } from '@/core/types/activityReport';
import { DAY_MS } from '../../http/days';
import { ASLEEP_MS } from '../../shared/heartbeats';
import type { ActivityEventRow } from '../../store/rows';

type Event = Pick<ActivityEventRow, 'type' | 'occurredAt' | 'taskId' | 'heardUntil'>;

interface Standing {
  isOnline: boolean;
  isIdle: boolean;
  isLocked: boolean;
  taskId?: number;
  isPaused: boolean;
  portals: number;
}
const away: Standing = { isOnline: false, isIdle: false, isLocked: false, isPaused: false, portals: 0 };

/** The screen locked after the work was paused is a break; a screen that locks itself is not. */
export function stateOf({ isOnline, isLocked, isIdle, taskId, isPaused }: Standing): ActivityState {
  if (!isOnline) return 'Offline';
  if (isLocked) return taskId && isPaused ? 'Break' : 'Locked';
  if (isIdle) return 'Idle';
  if (!taskId) return 'Available';
  return isPaused ? 'Paused' : 'Working';
}

const changes: Partial<Record<ActivityEventType, (now: Standing, taskId?: number) => Partial<Standing>>> = {
  Login: () => ({ isIdle: false, isLocked: false }),
  AppLaunched: () => ({ isIdle: false, isLocked: false }),
  IdleStarted: () => ({ isIdle: true }),
  IdleEnded: () => ({ isIdle: false }),
  ScreenLocked: () => ({ isLocked: true }),
  ScreenUnlocked: () => ({ isLocked: false, isIdle: false }),
  PortalOpened: (now) => ({ portals: now.portals + 1 }),
  PortalClosed: (now) => ({ portals: Math.max(0, now.portals - 1) }),
  TaskStarted: (_, taskId) => ({ taskId, isPaused: false }),
  TaskResumed: (now, taskId) => ({ taskId: taskId ?? now.taskId, isPaused: false }),
  TaskPaused: () => ({ isPaused: true }),
  TaskStopped: () => ({ taskId: undefined, isPaused: false }),
};

/** How far the clock that the person saw was ahead of UTC. */
function offsetOf(text: string): number {
  const [, sign, hours, minutes] = /^([+-])(\d\d):(\d\d)$/.exec(text.slice(-6)) ?? [];
  return (sign === '-' ? -1 : 1) * (Number(hours ?? 0) * 60 + Number(minutes ?? 0)) * 60_000;
}

/** The moment, and the clock as the person saw it, counted as if it were UTC. */
function readTime(text: string) {
  const at = Date.parse(text);
  return { at, clock: Math.floor((at + offsetOf(text)) / 1000) * 1000 };
}
const textOf = (clock: number) => new Date(clock).toISOString().slice(0, 19);

export interface Stretch extends Omit<ActivitySegment, 'taskTitle'> {
  day: string;
}

/** What one user's events, in any order, say about their days; a stretch never runs over midnight. */
export function readStretches(events: readonly Event[]) {
  const found: (Pick<Stretch, 'state' | 'isPortalOpen' | 'taskId'> & { from: number; to: number })[] = [];
  let now = away;
  let since = 0;
  /** Up to here heartbeats came every minute. */
  let heard = 0;
  let last: { event: Event; clock: number } | undefined;

  const note = (from: number, to: number) => {
    if (to <= from) return;
    const [state, isPortalOpen] = [stateOf(now), now.portals > 0];
    const midnight = Math.floor(from / DAY_MS) * DAY_MS + DAY_MS;
    const end = Math.min(to, midnight);
    const before = found.at(-1);
    const isSame =
      before?.to === from &&
      before.from >= midnight - DAY_MS &&
      before.state === state &&
      before.taskId === now.taskId &&
      before.isPortalOpen === isPortalOpen;
    if (isSame) before.to = end;
    else found.push({ state, isPortalOpen, taskId: now.taskId, from, to: end });
    note(end, to);
  };

  const ends = events.flatMap(({ type, heardUntil }): Event[] =>
    heardUntil ? [{ type, occurredAt: heardUntil }] : [],
  );
  const inOrder = [...events, ...ends]
    .map((event) => ({ event, ...readTime(event.occurredAt) }))
    .sort((a, b) => a.at - b.at);
  for (const { event, clock } of inOrder) {
    const before = last?.clock ?? clock;
    const isStart = event.type === 'Login' || event.type === 'AppLaunched';
    const isUnheard = clock > heard && clock - before > ASLEEP_MS && (isStart || event.type === 'Heartbeat');
    if (event.heardUntil) heard = Math.max(heard, readTime(event.heardUntil).clock);
    if (now.isOnline && !isUnheard) note(before, clock);
    const known = isUnheard && isStart ? away : now;
    const next =
      event.type === 'Logout' || event.type === 'AppClosed'
        ? { ...away, isOnline: clock < heard }
        : { ...known, isOnline: true, ...changes[event.type]?.(known, event.taskId) };
    if (stateOf(next) !== stateOf(now) || next.taskId !== now.taskId || isUnheard) since = clock;
    now = next;
    last = { event, clock };
  }
  const stretches = found.map(({ from, to, ...stretch }): Stretch => {
    const startedAt = textOf(from);
    const day = startedAt.slice(0, 10);
    return { day, ...stretch, startedAt, endedAt: textOf(to), minutes: (to - from) / 60_000 };
  });
  const lastSeenAt = last?.event.occurredAt ?? null;
  return { stretches, now, since: since ? textOf(since) : null, lastSeenAt };
}

export const noMinutes = (): ActivityMinutes => ({
  online: 0,
  working: 0,
  paused: 0,
  available: 0,
  idle: 0,
  break: 0,
  locked: 0,
  workingInPortal: 0,
});

/** The minutes of the stretches by state: exactly what the bars of the timeline add up to. */
export function sumStretches(stretches: readonly Stretch[]): ActivityMinutes {
  const sums = noMinutes();
  for (const { state, minutes, isPortalOpen } of stretches) {
    if (state === 'Offline') continue;
    sums.online += minutes;
    sums[state.toLowerCase() as Lowercase<typeof state>] += minutes;
    if (state === 'Working' && isPortalOpen) sums.workingInPortal += minutes;
  }
  return sums;
}
