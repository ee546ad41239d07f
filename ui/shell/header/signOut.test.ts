/*
 * Checks in which order signing out contacts the server, and that it ends even when the server
 * refuses or stays silent. Each mocked step writes its name to a shared list together with whether
 * the user was still known at that moment. Fake timers let the time limits of several seconds pass
 * at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { checkoutAttendanceOnLogout } from '@/core/api/attendanceService';
import { revokeRefreshToken } from '@/core/http/httpHelper';
import { getUserLoginData, setUserLoginData, type LoginRecord } from '@/core/session/loginStore';
import { activityTracker } from '../activity/ActivityTracker';
import { unregisterWebPush } from '../notifications/webPush';
import { signOut } from './signOut';

vi.mock('@/core/api/attendanceService', () => ({ checkoutAttendanceOnLogout: vi.fn() }));
// Only the token revocation is replaced; the module's other exports stay real.
vi.mock('@/core/http/httpHelper', async (original) => ({
  ...(await original<object>()),
  revokeRefreshToken: vi.fn(),
}));
vi.mock('../notifications/webPush', () => ({ unregisterWebPush: vi.fn() }));

const steps: string[] = [];
/**
 * The login is looked up when the step runs, not when it is set up. "token in" therefore proves
 * that the token was revoked before the user was forgotten.
 */
const step = (name: string) => async () => void steps.push(`${name} ${getUserLoginData() ? 'in' : 'out'}`);
/**
 * A promise that never settles, so only the time limit can end the step.
 */
const silence = () => new Promise<never>(() => undefined);

const signIn = (featureFlags: string[]) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userId: 4, companyId: 2, featureFlags } as LoginRecord);

beforeEach(() => {
  vi.useFakeTimers();
  // The list is shared by all tests and emptied in place.
  steps.length = 0;
  vi.mocked(checkoutAttendanceOnLogout).mockImplementation(step('attendance') as never);
  vi.spyOn(activityTracker, 'stop').mockImplementation(step('activity'));
  vi.mocked(revokeRefreshToken).mockImplementation(step('token'));
});
afterEach(() => vi.useRealTimers());

test('leaves the server in order before it forgets the user', async () => {
  signIn(['AttendanceOnLogout']);
  await signOut();
  expect(steps).toEqual(['attendance in', 'activity in', 'token in']);
  expect(revokeRefreshToken).toHaveBeenCalledWith('r');
  expect(getUserLoginData()).toBeUndefined();
});

test('checks nobody out of a company that does not want it', async () => {
  signIn([]);
  await signOut();
  expect(steps).toEqual(['activity in', 'token in']);
});

test.each([
  ['refuses', () => Promise.reject(new Error('500'))],
  ['never answers', silence],
])('signs out although the server %s', async (_name, answer) => {
  signIn(['AttendanceOnLogout']);
  vi.mocked(checkoutAttendanceOnLogout).mockImplementation(answer);
  vi.mocked(revokeRefreshToken).mockImplementation(answer);
  const done = signOut();
  // Two silent steps in a row, attendance and token, use up 4000 ms each. That makes 8000 ms,
  // which fits into the 10,000 advanced here.
  await vi.advanceTimersByTimeAsync(10_000);
  await done;
  expect(getUserLoginData()).toBeUndefined();
});

test('waits for silent steps together, not for one after the other', async () => {
  signIn([]);
  vi.mocked(unregisterWebPush).mockImplementation(silence);
  vi.spyOn(activityTracker, 'stop').mockImplementation(silence);
  void signOut();
  // Run together, the two silent steps both end at 4000 ms, and the token step then answers at
  // once. One after the other they would need 8000 ms, and the user would still be known at 4500.
  await vi.advanceTimersByTimeAsync(4500);
  expect(getUserLoginData()).toBeUndefined();
});
