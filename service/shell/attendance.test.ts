// @vitest-environment node
import { afterEach, expect, it, vi } from 'vitest';
import type { Attendance } from '@/core/types/attendance';
import { startForTest } from '../startForTest';

// Without this the set clock would stay in force for the tests that follow.
afterEach(() => vi.useRealTimers());

it('takes no attendance for a time gone by where the firm wants none', async () => {
  const { ask, signIn } = await startForTest({ switches: true });
  const { token, userId } = await signIn();
  await ask('POST', '__switches', { flags: { DisablePastTimeInAttendance: true } });
  const enter = async (days: number) => {
    // 400 days back must be refused, while 400 days ahead is no past time and passes.
    const checkInTime = new Date(Date.now() + days * 86_400_000).toISOString();
    return (await ask('POST', 'attendance', { userId, checkInTime }, token)).body.success;
  };
  expect([await enter(-400), await enter(400)]).toEqual([false, true]);
});

/** Checked in at the first of the times; each other one is a sign-out, or a check-out typed into the form. */
it.each([
  ['moves it from noon to the evening', ['09:00', '12:10', '18:05'], '18:05'],
  ['leaves a typed one', ['09:00', '12:10', 'typed 17:00', '18:05'], '17:00'],
  ['moves it also after only the notes were changed', ['09:00', '12:10', 'typed 12:10', '18:05'], '18:05'],
  ['follows work over midnight', ['18:00', '23:40', '26:00'], '26:00'],
  ['leaves a night’s end to the next morning', ['18:00', '26:00', '33:45'], '26:00'],
])('a later sign-out sets the check-out anew: %s', async (_case, [first, ...others], end) => {
  const at = (clock: string) => {
    const [hour, minute] = clock.split(':').map(Number) as [number, number];
    // Hours may go beyond 24: '26:00' is 02:00 of the next day in India, and '33:45' is 09:45.
    return new Date(Date.parse('2027-03-31T00:00+05:30') + (hour * 60 + minute) * 60_000);
  };
  // Only Date stands still; real timers go on, so nothing that waits for one hangs.
  vi.useFakeTimers({ toFake: ['Date'], now: at(first!) });
  // The clock jumps by up to 15 hours and 45 minutes, which is 56,700 seconds, and the token has
  // to outlast that.
  const { ask, signIn } = await startForTest({ accessSeconds: 1e6 });
  const { token, userId } = await signIn();
  const checkInTime = at(first!).toISOString();
  const { model } = (await ask<{ model: Attendance }>('POST', 'attendance', { userId, checkInTime }, token))
    .body;
  for (const other of others) {
    // The time starts after the six letters of 'typed '; for a plain sign-out this is false.
    const typed = other.startsWith('typed ') && at(other.slice(6)).toISOString();
    if (typed)
      await ask('PUT', `attendance/${model.id}`, { userId, checkInTime, checkOutTime: typed }, token);
    else {
      // A real sign-out seldom falls on a whole minute. The row then holds 12:10:12.345, and the
      // form sends back 12:10:00, which must still count as unchanged.
      vi.setSystemTime(at(other).getTime() + 12_345);
      await ask('PATCH', 'attendance/checkout-on-logout', {}, token);
    }
  }
  const { body } = await ask<Attendance[]>('GET', `attendance?userId=${userId}`, undefined, token);
  const { checkOutTime } = body.find(({ id }) => id === model.id)!;
  // Sixteen letters reach as far as the minute and drop the 12.345 seconds added above.
  expect(checkOutTime?.slice(0, 16)).toBe(at(end).toISOString().slice(0, 16));
});
