import type { ApiEnvelope } from './apiEnvelope';
import type { HttpReply } from './httpHelper';
import { inTurn } from './inTurn';
import { unreadOrGone } from './isGone';

/** The refusal of a record that someone else has changed since it was read. */
const RECORD_CHANGED = 'RECORD_CHANGED';
const TRIES = 5;

interface Change<T, R> {
  read: () => HttpReply<T>;
  /** Lays what was changed here over the newest record; nothing when the user, who has been told why, has to look. */
  merge: (newest: T) => T | undefined;
  send: (record: T) => HttpReply<R>;
  /** The answer when the record can't be read. */
  unread?: () => HttpReply<ApiEnvelope>;
}

/**
 * Changes a record of which the server takes the whole: after the changes of it that are under way, and over what
 * they and others have stored.
 */
export const changeNewest = <T, R extends ApiEnvelope>(
  address: string,
  { read, merge, send, unread = () => unreadOrGone(address) }: Change<T, R>,
): HttpReply<R> =>
  inTurn(address, async () => {
    for (let left = TRIES; ; left--) {
      const newest = (await read())?.data;
      if (!newest) return unread() as HttpReply<R>;
      const merged = merge(newest);
      const reply = merged && (await send(merged));
      if (left <= 1 || reply?.data?.errorCode !== RECORD_CHANGED) return reply;
    }
  });
