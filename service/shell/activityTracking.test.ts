// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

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
  const { activity } = (await ask<{ activity: { type: string }[] }>('GET', '__switches')).body;
  expect(activity.map(({ type }) => type)).toEqual(['heartbeat', 'forged']);
});
