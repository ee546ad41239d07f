/*
 * Exercises the late path of hydrateSession: a sign-in that arrives after the time limit is still
 * taken and told to listeners, unless somebody has signed in or out meanwhile. The record lives in
 * module state, so each test loads the store afresh.
 */
import { afterEach, expect, it, vi } from 'vitest';

const stored = { token: 't', userName: 'priya' };
afterEach(() => {
  vi.useRealTimers();
  Reflect.deleteProperty(window, 'desktop');
  vi.resetModules();
});

/** A key store that answers when it is told to. */
async function startWithSlowStore() {
  vi.useFakeTimers();
  let answer = (_record: unknown) => {};
  const session = { get: () => new Promise((resolve) => (answer = resolve)), set: vi.fn(), clear: vi.fn() };
  Object.assign(window, { desktop: { session } });
  const store = await import('./loginStore');
  const started = store.hydrateSession();
  // 6000 ms lies past the store's limit of 5000, so hydration ends while get() is still pending.
  await vi.advanceTimersByTimeAsync(6000);
  await started;
  expect(store.getUserName()).toBeUndefined();
  return { store, answer: async () => void (answer(stored), await vi.advanceTimersByTimeAsync(1)) };
}

it('takes a stored sign-in that the key store gives late', async () => {
  const { store, answer } = await startWithSlowStore();
  const told = vi.fn();
  store.onLoginChange(told);
  await answer();
  expect(store.getUserName()).toBe('priya');
  expect(told).toHaveBeenCalledOnce();
});

it('but not over somebody who has signed in meanwhile', async () => {
  const { store, answer } = await startWithSlowStore();
  store.setUserLoginData({ token: 'n', userName: 'arjun' } as never);
  // The record is empty again, so only hasChanged keeps the late answer out.
  store.clearUserLoginData();
  await answer();
  expect(store.getUserName()).toBeUndefined();
});
