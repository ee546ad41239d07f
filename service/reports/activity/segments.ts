/*
 * Turns a user's raw events into the bars of a timeline and the minutes they add up to. Events are
 * grouped by session, readSession replays each group into spans, and readStretches lays the spans
 * of the sessions over one another so that the most active state counts at each moment. Times are
 * the person's wall clock counted as UTC, which is why textOf can read them back with toISOString.
 */
import type { ActivityMinutes, ActivitySegment, ActivityState } from '@/core/types/activityReport';
import { groupBy } from '../../shared/groupBy';
import type { ActivityEventRow } from '../../store/rows';
import { addSpan, readSession, type Event, type Span } from './readSession';

/**
 * The order is the ranking: the earlier state wins. A state missing here would get index -1 and
 * beat the others.
 */
const BY_ACTIVITY: ActivityState[] = ['Working', 'Paused', 'Available', 'Idle', 'Break', 'Locked', 'Offline'];

/** Who has two computers is where the work is, whatever the other one does. */
export function mostActive<T extends { state: ActivityState }>(sessions: readonly T[]): T | undefined {
  const place = ({ state }: T) => BY_ACTIVITY.indexOf(state);
  return sessions.toSorted((a, b) => place(a) - place(b))[0];
}

export const readSessions = (events: readonly (Event & Pick<ActivityEventRow, 'sessionId'>)[]) =>
  groupBy(events, ({ sessionId }) => sessionId).map(readSession);

export const textOf = (clock: number) => new Date(clock).toISOString().slice(0, 19);

export interface Stretch extends Omit<ActivitySegment, 'taskTitle'> {
  day: string;
}

/** What one user's events, in any order, say about their days; a stretch never runs over midnight. */
export function readStretches(events: Parameters<typeof readSessions>[0]): Stretch[] {
  const spans = readSessions(events)
    .flatMap((session) => session.spans)
    .sort((a, b) => a.from - b.from);
  // Between two neighbouring edges no span starts or ends, so one choice holds for the whole
  // piece.
  const edges = [...new Set(spans.flatMap(({ from, to }) => [from, to]))].sort((a, b) => a - b);
  const found: Span[] = [];
  let open: Span[] = [];
  let next = 0;
  edges.forEach((from, i) => {
    // At the last edge this leaves no span open, so edges[i + 1] is not used beyond the end.
    open = open.filter(({ to }) => to > from);
    for (; spans[next]?.from === from; next += 1) open.push(spans[next]!);
    const span = mostActive(open);
    // addSpan joins pieces that were cut merely because the other computer changed.
    if (span) addSpan(found, { ...span, from, to: edges[i + 1]! });
  });
  return found.map(({ from, to, ...span }) => {
    const startedAt = textOf(from);
    const day = startedAt.slice(0, 10);
    return { day, ...span, startedAt, endedAt: textOf(to), minutes: (to - from) / 60_000 };
  });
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
    // These minutes are already in working and online; this sum is a share of them.
    if (state === 'Working' && isPortalOpen) sums.workingInPortal += minutes;
  }
  return sums;
}
