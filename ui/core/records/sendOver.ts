import type { HttpReply } from '../http/httpHelper';
import { withChanges, withStored, type Figures } from './withChanges';

/** What was sent without an answer, by the record as it was opened. */
const unanswered = new Map<string, object[]>();

/** Sends a whole record, the `newest` one with what was changed here since it was `opened`. */
export async function sendOver<T extends object, R>(
  newest: T,
  edited: T,
  opened: T,
  send: (record: T) => HttpReply<R>,
  figures?: Figures<T>,
): HttpReply<R> {
  const state = JSON.stringify(opened);
  const sent = unanswered.get(state) ?? [];
  const reply = await send(withChanges(newest, edited, withStored(opened, newest, edited, ...sent), figures));
  if (reply) unanswered.delete(state);
  else unanswered.set(state, [...sent, edited]);
  return reply;
}
