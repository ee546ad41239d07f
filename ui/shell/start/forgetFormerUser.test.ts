import { QueryClient } from '@tanstack/react-query';
import { expect, it } from 'vitest';
import { clearUserLoginData, setUserLoginData } from '@/core/session/loginStore';
import { beginTimer, readTimer } from '@/core/timer/taskTimerStore';
import { forgetFormerUser } from './forgetFormerUser';

const signIn = (userId: number) =>
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId, companyId: 2 });

it('keeps a running timer for the same user, and leaves nothing to another one', () => {
  const queries = new QueryClient();
  const stop = forgetFormerUser(queries);
  signIn(7);
  beginTimer({ taskId: 5, startTime: new Date().toISOString(), taskName: 'GST' });
  clearUserLoginData();
  signIn(7);
  expect(readTimer()?.taskId).toBe(5);

  queries.setQueryData(['board'], ['a task']);
  signIn(8);
  expect(readTimer()).toBeUndefined();
  expect(queries.getQueryData(['board'])).toBeUndefined();

  // Neither is the timer of the second user lost, nor the first one's, which waited.
  beginTimer({ taskId: 6, startTime: new Date().toISOString(), taskName: 'Audit' });
  signIn(7);
  expect(readTimer()).toMatchObject({ taskId: 5, pauseTime: expect.any(String) });
  signIn(8);
  expect(readTimer()?.taskId).toBe(6);
  stop();
});

it('offers the time measured until the window closed to its owner only', () => {
  const stop = forgetFormerUser(new QueryClient());
  signIn(7);
  beginTimer({ taskId: 5, startTime: new Date(Date.now() - 600_000).toISOString(), taskName: 'GST' });
  signIn(8);
  beginTimer({ taskId: 6, startTime: new Date().toISOString(), taskName: 'Audit' });
  window.dispatchEvent(new Event('pagehide'));
  sessionStorage.clear();
  signIn(9);
  expect(readTimer()).toBeUndefined();
  signIn(7);
  expect(readTimer()).toMatchObject({ taskId: 5, timeElapsed: 600 });
  stop();
});
