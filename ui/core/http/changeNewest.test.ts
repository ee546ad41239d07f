/*
 * Plays a small server that refuses a record whose version is out of date. The first round reads
 * version 1 and is refused, the second reads version 2 and is stored, so both the new title and
 * the colleague's 90 minutes survive.
 */
import { expect, it } from 'vitest';
import { changeNewest } from './changeNewest';
import type { ApiEnvelope } from './apiEnvelope';
import type { HttpReply } from './httpHelper';

it('lays a change over what someone else has stored between the reading and the sending', async () => {
  let stored = { title: 'Audit', minutes: 0, version: 1 };
  const answer = <T>(data: T) => Promise.resolve({ data }) as HttpReply<T>;
  const change = changeNewest('task 5', {
    read: async () => {
      const reply = await answer({ ...stored });
      // The reply was copied before this line, so the caller holds version 1 while version 2 is
      // stored.
      if (stored.version === 1) stored = { ...stored, minutes: 90, version: 2 };
      return reply;
    },
    merge: (newest) => ({ ...newest, title: 'Audit 2026' }),
    send: (record): HttpReply<ApiEnvelope> => {
      if (record.version !== stored.version) return answer({ success: false, errorCode: 'RECORD_CHANGED' });
      stored = record;
      return answer({ success: true });
    },
  });
  expect((await change)?.data.success).toBe(true);
  expect(stored).toMatchObject({ title: 'Audit 2026', minutes: 90 });
});
