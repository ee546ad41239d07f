/*
 * Turns segments into hour marks and blocks on one axis that is widened to full hours, all placed
 * in per cent.
 */
import type { ActivitySegment } from '@/core/types/activityReport';
import { minuteOfDay } from '../parts/activityFormats';

const DAY = 24 * 60;
const HOUR = 60;
/** A moment must still be seen. */
const THINNEST = 0.15;

/** The hours in which something was recorded, and where each segment lies on them, in per cent. */
export function timelineAxis(items: readonly Pick<ActivitySegment, 'startedAt' | 'endedAt'>[]) {
  // An end on another date counts as midnight: 23:30 to 00:20 becomes 1410 to 1440.
  const spans = items.map(({ startedAt, endedAt }) => ({
    from: minuteOfDay(startedAt),
    to: endedAt.slice(0, 10) === startedAt.slice(0, 10) ? minuteOfDay(endedAt) : DAY,
  }));
  const first = spans.reduce((least, { from }) => Math.min(least, from), DAY);
  const last = spans.reduce((most, { to }) => Math.max(most, to), 0);
  // From 08:20 to 11:40 the axis runs from 480 to 720, so the block starts at 20 / 240, about
  // 8.3%.
  const start = Math.max(0, Math.floor(first / HOUR) * HOUR);
  const end = Math.min(DAY, Math.ceil(last / HOUR) * HOUR);
  // At least an hour, so nothing divides by zero. Without items start is 1440 and end 0, and no
  // marks arise.
  const span = Math.max(HOUR, end - start);
  const placeOf = (minute: number) => ((minute - start) / span) * 100;
  const hours: { hour: number; left: number }[] = [];
  for (let mark = start; mark <= end; mark += HOUR) hours.push({ hour: mark / HOUR, left: placeOf(mark) });
  return {
    hours,
    blocks: spans.map(({ from, to }) => ({
      left: placeOf(from),
      width: Math.max(THINNEST, ((to - from) / span) * 100),
    })),
  };
}
