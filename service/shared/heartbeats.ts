import type { Table } from '../store/Table';
import type { ActivityEventRow } from '../store/rows';

/** A heartbeat comes every minute: after so long without one the computer was asleep. */
export const ASLEEP_MS = 5 * 60_000;

/** The first event of each session. */
export const isStart = ({ type }: Pick<ActivityEventRow, 'type'>) =>
  type === 'Login' || type === 'AppLaunched';

type Heard = Pick<ActivityEventRow, 'type' | 'occurredAt' | 'heardUntil'>;

const endOf = ({ occurredAt, heardUntil = occurredAt }: Heard) => heardUntil;
/** The day and the offset from UTC, as the person's clock had them. */
const dayAndZone = (text: string) => text.slice(0, 10) + text.slice(-6);

/** Whether the heartbeat goes on where the row before it ends: one row then tells of both. */
export function goesOn(before: Heard | undefined, event: Heard): boolean {
  if (before?.type !== 'Heartbeat' || event.type !== 'Heartbeat') return false;
  if (dayAndZone(before.occurredAt) !== dayAndZone(event.occurredAt)) return false;
  const pause = Date.parse(event.occurredAt) - Date.parse(endOf(before));
  return pause >= 0 && pause <= ASLEEP_MS;
}

/** Whether the row tells of this heartbeat already. */
export const isHeardIn = (row: Heard, { occurredAt }: Heard) =>
  row.type === 'Heartbeat' &&
  Date.parse(row.occurredAt) <= Date.parse(occurredAt) &&
  Date.parse(occurredAt) <= Date.parse(endOf(row));

/** Older data files hold a row for each minute. */
export function joinHeartbeats(events: Table<ActivityEventRow>) {
  const last = new Map<string, Heard>();
  const joined = new Map<number, Heard>();
  for (const row of events.all()) {
    const session = `${row.userId} ${row.sessionId}`;
    const before = last.get(session);
    if (before && goesOn(before, row)) {
      before.heardUntil = endOf(row);
      events.remove(row.id);
    } else {
      const { id, type, occurredAt, heardUntil } = row;
      const next = { type, occurredAt, heardUntil };
      last.set(session, next);
      if (type === 'Heartbeat') joined.set(id, next);
    }
  }
  for (const [id, { heardUntil }] of joined)
    if (heardUntil !== events.get(id)?.heardUntil) events.update(id, { heardUntil });
}
