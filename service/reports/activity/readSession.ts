import type { ActivityEventType } from '@/core/types/activityEvent';
import type { ActivityState } from '@/core/types/activityReport';
import { DAY_MS } from '@/core/format/calendarUnits';
import { ASLEEP_MS, isStart } from '../../shared/heartbeats';
import type { ActivityEventRow } from '../../store/rows';

export type Event = Pick<ActivityEventRow, 'type' | 'occurredAt' | 'taskId' | 'heardUntil'>;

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
function stateOf({ isOnline, isLocked, isIdle, taskId, isPaused }: Standing): ActivityState {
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

/** A time of one state, from clock to clock; it never runs over midnight. */
export interface Span {
  state: ActivityState;
  taskId?: number;
  isPortalOpen: boolean;
  from: number;
  to: number;
}

/** Adds a span, or lengthens the last one when it only goes on. */
export function addSpan(spans: Span[], next: Span) {
  const before = spans.at(-1);
  const goesOn =
    before?.to === next.from &&
    next.from % DAY_MS !== 0 &&
    before.state === next.state &&
    before.taskId === next.taskId &&
    before.isPortalOpen === next.isPortalOpen;
  if (goesOn) before.to = next.to;
  else spans.push({ ...next });
}

/** What the events of one session, in any order, tell: it ends with its last sign. */
export function readSession(events: readonly Event[]) {
  const spans: Span[] = [];
  let now = away;
  let since = 0;
  /** Up to here heartbeats came every minute. */
  let heard = 0;
  let last: { event: Event; clock: number } | undefined;

  const note = (from: number, to: number) => {
    if (to <= from) return;
    const end = Math.min(to, Math.floor(from / DAY_MS) * DAY_MS + DAY_MS);
    addSpan(spans, { state: stateOf(now), taskId: now.taskId, isPortalOpen: now.portals > 0, from, to: end });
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
    const isBeat = event.type === 'Heartbeat';
    // A computer that falls asleep is not at work, whichever sign comes first when it wakes up.
    const fellSilent = !now.isLocked && before - heard <= ASLEEP_MS;
    const isUnheard = clock > heard && clock - before > ASLEEP_MS && (isStart(event) || isBeat || fellSilent);
    if (isBeat) heard = Math.max(heard, readTime(event.heardUntil ?? event.occurredAt).clock);
    if (now.isOnline && !isUnheard) note(before, clock);
    const known = isUnheard && isStart(event) ? away : now;
    const next =
      event.type === 'Logout' || event.type === 'AppClosed'
        ? away
        : { ...known, isOnline: true, ...changes[event.type]?.(known, event.taskId) };
    if (stateOf(next) !== stateOf(now) || next.taskId !== now.taskId || isUnheard) since = clock;
    now = next;
    last = { event, clock };
  }
  const lastSeenAt = last?.event.occurredAt ?? '';
  return {
    spans,
    state: stateOf(now),
    taskId: now.taskId,
    since,
    lastSeenAt,
    lastSeen: Date.parse(lastSeenAt),
  };
}
