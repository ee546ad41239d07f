// @vitest-environment node
import { expect, it } from 'vitest';
import { startForTest } from '../startForTest';

it('takes no attendance for a time gone by where the firm wants none', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  const { token, userId } = await signIn();
  await ask('POST', '__switches', { flags: { DisablePastTimeInAttendance: true } });
  const enter = async (days: number) => {
    const checkInTime = new Date(Date.now() + days * 86_400_000).toISOString();
    return (await ask('POST', 'attendance', { userId, checkInTime }, token)).body.success;
  };
  expect([await enter(-400), await enter(400)]).toEqual([false, true]);
});
