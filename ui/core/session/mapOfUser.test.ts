/*
 * Plays several browser windows in one: each opened window loads its own copies of the session
 * modules, while localStorage and the list of held locks are shared. A window ends either by a
 * pagehide event, which leaves a closed note, or by losing its lock, which leaves its open note to
 * be found by the next one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

/** The locks of the windows that stand. */
let standing: { name: string }[] = [];

beforeEach(() => {
  standing = [];
  const locks = {
    // The lock counts as held from the request on, and the promise stays pending just as a lock
    // held for the window's lifetime would.
    request: (name: string) => {
      standing.push({ name });
      return new Promise(() => undefined);
    },
    query: () => Promise.resolve({ held: standing }),
  };
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { locks }));
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  localStorage.clear();
});

/** A window with modules of its own, in which the user signs in. */
async function openWindow(userId = 7) {
  vi.resetModules();
  const { setUserLoginData } = await import('./loginStore');
  const { findEndedWindows } = await import('./windowNotes');
  const { mapOfUser } = await import('./mapOfUser');
  const signIn = (id: number) =>
    setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId: id, companyId: 2 });
  signIn(userId);
  // Must finish before mapOfUser is called below, which takes the notes at once and needs to know
  // which windows have ended. It also requests this window's lock, so the last entry of standing
  // is its own.
  await findEndedWindows();
  const lock = standing.at(-1)!;
  return {
    signIn,
    letters: mapOfUser<string, string>('letters', (one, other) => `${one}, ${other}`),
    crash: () => void standing.splice(standing.indexOf(lock), 1),
  };
}

it('brings back to each user what they had begun when the window closed', async () => {
  const { letters, signIn } = await openWindow();
  letters().set('a', 'Dear client');
  signIn(8);
  letters().set('b', 'Dear sir');
  window.dispatchEvent(new Event('pagehide'));

  const next = await openWindow(8);
  expect([...next.letters()]).toEqual([['b', 'Dear sir']]);
  next.signIn(7);
  expect([...next.letters()]).toEqual([['a', 'Dear client']]);
});

it('brings back after a crash what stood at the last pause, and nothing that was sent', async () => {
  const first = await openWindow();
  first.letters().set('a', 'Dear');
  first.letters().set('b', 'Dear sir');
  vi.advanceTimersByTime(1000);
  // A deletion is written without waiting for the pause, so the crash finds "b" already gone from
  // the note.
  first.letters().delete('b');
  const beside = await openWindow();
  expect([...beside.letters()]).toEqual([]);
  beside.letters().set('c', 'Dear madam');
  vi.advanceTimersByTime(1000);

  first.crash();
  const next = await openWindow();
  expect([...next.letters()]).toEqual([['a', 'Dear']]);
  // Not typed on, and lost a second time.
  next.crash();
  beside.crash();
  // Each window writes what it took under its own name as soon as its map is made, so "a" outlasts
  // a second crash.
  expect([...(await openWindow()).letters()].sort()).toEqual([
    ['a', 'Dear'],
    ['c', 'Dear madam'],
  ]);
});

it('brings back what two windows have begun, also on the same thing', async () => {
  const first = await openWindow();
  // Window ids begin with the clock's time, and notes are merged in the order of the ids.
  vi.advanceTimersByTime(1000);
  const second = await openWindow();
  first.letters().set('both', 'Dear client');
  second.letters().set('both', 'Dear sir');
  window.dispatchEvent(new Event('pagehide'));
  const text = (await openWindow()).letters().get('both');
  // That of the newer window last.
  expect(text).toBe('Dear client, Dear sir');
});

it('writes once for each pause, and goes on in a full storage without the largest text', async () => {
  const { letters, crash } = await openWindow();
  const write = vi.spyOn(Storage.prototype, 'setItem');
  for (const text of ['D', 'De', 'Dear']) letters().set('a', text);
  vi.advanceTimersByTime(1000);
  // The same value again counts as no change and starts no timer.
  letters().set('a', 'Dear');
  vi.advanceTimersByTime(1000);
  expect(write).toHaveBeenCalledTimes(1);

  write.mockImplementation(function (this: Storage, key, text) {
    if (text.length > 1000) throw new DOMException('full', 'QuotaExceededError');
    // Stored as a property, since setItem would run this mock again.
    this[key] = text;
  });
  letters().set('b', 'x'.repeat(2000));
  letters().set('c', 'Dear sir');
  // With "b" the note exceeds 1000 characters and fails; "b" is dropped as the largest, and the
  // second try fits.
  vi.advanceTimersByTime(1000);
  crash();
  expect([...(await openWindow()).letters().keys()]).toEqual(['a', 'c']);
});
