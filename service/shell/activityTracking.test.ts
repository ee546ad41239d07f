// @vitest-environment node
import { expect, it } from 'vitest';
import type { ActivityDay } from '@/core/types/activityReport';
import { makeDatabase } from '../makeDatabase';
import { sampleLogins } from '../sample/sampleLogins';
import { joinHeartbeats } from '../shared/heartbeats';
import { startForTest } from '../startForTest';

// Both users send an event with id 1, so the second batch must become a row of its own and neither
// replace the first nor count as its repeat.
it("adds a user's events beside those of others, whatever ids they claim", async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  await ask('POST', '__switches', { flags: { ActivityTracking: true } });
  const send = async (userName: string, type: string) => {
    const events = [{ id: 1, type, occurredAt: '2026-01-05T10:00:00Z' }];
    const { token } = await signIn(userName);
    await ask('POST', 'activity-tracking/events', { sessionId: 's', events }, token);
  };
  await send(sampleLogins.user.userName, 'heartbeat');
  await send(sampleLogins.roleUser.userName, 'forged');
  // This answer covers the events of both users, in the order in which they came.
  const { activity } = (await ask<{ activity: { type: string }[] }>('GET', '__switches')).body;
  expect(activity.map(({ type }) => type)).toEqual(['heartbeat', 'forged']);
});

// The batch of the second session carries three events of the first one and two of its own. The
// laptop's session lies between them, so the former session has to be found by its device, not by
// the user's latest row.
it('keeps what a computer could not send in time with the session in which it happened', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  await ask('POST', '__switches', { flags: { ActivityTracking: true } });
  const { token } = await signIn();
  const send = (sessionId: string, deviceId: string, ...types: string[]) => {
    // The place in the batch gives the hour: 10:00 for the first event, 11:00 for the next. Login
    // stands first in both office batches and so has the same type and time twice, which marks it
    // as a repeat.
    const events = types.map((type, i) => ({ type, occurredAt: `2026-01-05T1${i}:00:00Z` }));
    return ask('POST', 'activity-tracking/events', { sessionId, deviceId, events }, token);
  };
  await send('first', 'office', 'Login');
  await send('home', 'laptop', 'AppLaunched');
  // The first of them came already; its answer was lost.
  await send('second', 'office', 'Login', 'TaskStarted', 'Logout', 'AppLaunched', 'IdleStarted');
  const { activity } = (await ask<{ activity: { type: string; sessionId: string }[] }>('GET', '__switches'))
    .body;
  expect(activity.map(({ type, sessionId }) => `${type} ${sessionId}`)).toEqual([
    'Login first',
    'AppLaunched home',
    'TaskStarted first',
    'Logout first',
    'AppLaunched second',
    'IdleStarted second',
  ]);
});

/**
 * The time ends in +00:00 instead of Z, so the text of a beat differs in form from what
 * toISOString gives.
 */
const beatAt = (time: number) => ({
  type: 'Heartbeat' as const,
  occurredAt: new Date(time).toISOString().replace('Z', '+00:00'),
});

// 60 days of 1440 minutes make 86,400 beats.
it('keeps every minute of two months with the window left open, in few rows', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  await ask('POST', '__switches', { flags: { ActivityTracking: true } });
  const { token } = await signIn(sampleLogins.user.userName);
  const start = Date.parse('2025-01-01T00:00:00Z');
  const DAYS = 60;
  const beats = Array.from({ length: DAYS * 1440 }, (_, i) => beatAt(start + i * 60_000));
  const send = (events: object[]) =>
    ask('POST', 'activity-tracking/events', { sessionId: 's', events }, token);
  // 500 is the largest batch that is accepted. The 173rd holds only the last 400 beats, so the 500
  // sent again below reach back into the batch before it.
  for (let i = 0; i < beats.length; i += 500) await send(beats.slice(i, i + 500));
  // Its answer was lost.
  await send(beats.slice(-500));
  const { body } = await ask<{ days: ActivityDay[] }>(
    'GET',
    'activity-tracking/me/daily?from=2025-01-01&to=2025-03-01',
    undefined,
    token,
  );
  // The last beat falls at 23:59 of the last day and nothing follows it, so that day comes to 1439
  // minutes.
  expect(body.days.map(({ minutes }) => minutes.online)).toEqual([...Array(DAYS - 1).fill(1440), 1439]);
  const { activity } = (await ask<{ activity: object[] }>('GET', '__switches')).body;
  // All the beats of a day share one row, and the batch sent twice adds none.
  expect(activity).toHaveLength(DAYS);
});

// The rows of two users are added in turn, so a beat's neighbour in the table belongs to the other
// user. Minutes 0 to 3 must become one row of 180,000 ms and minutes 20 and 21 another of 60,000
// ms.
it('joins the heartbeats of an older data file, but not over a pause', () => {
  const { activityEvents } = makeDatabase().tables;
  const start = Date.parse('2026-01-05T04:00:00Z');
  for (const minute of [0, 1, 2, 3, 20, 21])
    for (const userId of [11, 12])
      activityEvents.add({ ...beatAt(start + minute * 60_000), userId, sessionId: 's' });
  joinHeartbeats(activityEvents);
  // A row without heardUntil would give NaN here and fail the comparison.
  const lengths = activityEvents
    .of(12)
    .map(({ occurredAt, heardUntil = '' }) => Date.parse(heardUntil) - Date.parse(occurredAt));
  expect(lengths).toEqual([180_000, 60_000]);
});
