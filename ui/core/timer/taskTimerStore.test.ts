/*
 * Checks how windows share, hand over and give up a timer. A second channel plays the other
 * window: it posts messages as that window would and collects what the store sends. The session
 * storage stands for one window's own memory, the local storage for what outlives it, so copying
 * or filling them imitates duplicated and closed windows.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearUserLoginData, setUserLoginData } from '../session/loginStore';
import type { TaskTimerState } from '../types/taskTimerState';
import {
  beginTimer,
  claimTimer,
  handTimerOver,
  readTimer,
  removeTimer,
  takeClosedTimer,
  timerId,
} from './taskTimerStore';
import type { TimerMessage } from './timerTabs';

/** Stands for a second window of the same browser. */
let other: BroadcastChannel;
/**
 * Messages posted on the second channel itself don't come back to it, so this holds just what the
 * store sent.
 */
let heard: TimerMessage[];

const timer: TaskTimerState = { taskId: 5, startTime: '2025-01-31T10:00:00.000Z', taskName: 'GST' };

beforeEach(() => {
  sessionStorage.clear();
  localStorage.clear();
  setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId: 7, companyId: 2 });
  // The name has to be the one the store's messages use, or neither side hears the other.
  other = new BroadcastChannel('kestrova.timer');
  heard = [];
  other.addEventListener('message', (event) => heard.push((event as MessageEvent<TimerMessage>).data));
});
afterEach(() => {
  other.close();
  clearUserLoginData();
});

it('lets a second window that begins the same work share the time measured here', async () => {
  beginTimer(timer);
  const id = timerId();
  // Another user's timer on the same task gets no answer, nor does the same user's on another
  // task; the third message matches in both.
  other.postMessage({ kind: 'started', id: 'colleague', userId: 8, taskId: 5 });
  other.postMessage({ kind: 'started', id: 'audit', userId: 7, taskId: 6 });
  other.postMessage({ kind: 'started', id: 'second', userId: 7, taskId: 5 });
  // The two are the store's own start and its one answer.
  await vi.waitFor(() => expect(heard).toHaveLength(2));
  expect(heard[1]).toEqual({ kind: 'joined', newId: 'second', id, timer });
});

it('takes over the time that a first window has measured, and its pauses', async () => {
  // This window began an hour after the first one, so joining must bring the earlier start.
  beginTimer({ ...timer, startTime: '2025-01-31T11:00:00.000Z' });
  other.postMessage({ kind: 'joined', newId: timerId(), id: 'first', timer });
  await vi.waitFor(() => expect(readTimer()).toEqual(timer));
  // From 10:00 to 10:30 are 1800 seconds.
  const paused = { ...timer, pauseTime: '2025-01-31T10:30:00.000Z', timeElapsed: 1800 };
  // Accepted because joining replaced this window's timer id with that of the first window.
  other.postMessage({ kind: 'changed', id: 'first', timer: paused });
  await vi.waitFor(() => expect(readTimer()).toEqual(paused));
});

it('is dropped where it only was a copy once another window logs its time', () => {
  beginTimer(timer);
  // A duplicated window starts with such a copy, including the timer's id.
  const copy = { ...sessionStorage };
  claimTimer();
  // The claiming window keeps the timer, now paused and under a new id, so ending the old id
  // doesn't touch it.
  expect(readTimer()).toMatchObject(timer);
  // Putting the copy back restores the old id, which has been marked as ended.
  Object.entries(copy).forEach(([key, value]) => sessionStorage.setItem(key, String(value)));
  expect(readTimer()).toBeUndefined();
  expect(sessionStorage.getItem('timerData')).toBeNull();
});

it('keeps the time that was being logged when the session ended, whoever signs in next', () => {
  beginTimer({ ...timer, startTime: new Date(Date.now() - 600_000).toISOString() });
  claimTimer();
  // The claim stored the timer paused at 600 seconds, so the hour that passes now must not be
  // added.
  vi.setSystemTime(Date.now() + 3_600_000);
  // User 8 finds no timer; that of user 7 waits under their own id until they return.
  handTimerOver('7', '8');
  expect(readTimer()).toBeUndefined();
  handTimerOver('8', '7');
  expect(readTimer()).toMatchObject({ taskId: 5, timeElapsed: 600 });
  vi.useRealTimers();
});

it('offers the timers of all windows that were closed, one after the other', () => {
  // Notes as two closed windows of the same user would leave them.
  const left = [5, 6].map((taskId) => ({
    timer: { ...timer, taskId },
    origin: { id: `t${taskId}`, userId: 7 },
  }));
  left.forEach((note, at) =>
    localStorage.setItem(`kestrova.timer.closed.7@closed:${at}`, JSON.stringify(note)),
  );
  const offered = left.map(() => {
    // Takes up one note; the other has to wait, because a window holds a single timer.
    takeClosedTimer(7);
    // As with a reload.
    takeClosedTimer(7);
    const taskId = readTimer()?.taskId;
    removeTimer();
    return taskId;
  });
  // Sorted, because the order in which the notes are taken up isn't part of the rule.
  expect(offered.sort()).toEqual([5, 6]);
  // Both notes are used up by now, so nothing is offered a second time.
  takeClosedTimer(7);
  expect(readTimer()).toBeUndefined();
});
