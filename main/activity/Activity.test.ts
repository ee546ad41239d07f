/*
 * Drives Activity through a test platform and fake timers, so that polls, rounding and the close
 * limit can be checked to the millisecond. A test begins with the clock at 1,000,000 ms, one
 * registered window and the signals off. It then sends a configure request as a page would, moves
 * the clock or emits an event, and reads back what the window was sent.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { IPC } from '../platform/ipcChannels';
import { TestPlatform, TestWindow } from '../platform/testPlatform';
import { Activity } from './Activity';

let platform: TestPlatform;
let window: TestWindow;
let activity: Activity;

const configure = (config: unknown) => platform.ask(IPC.activityConfigure, config, window);
/**
 * The default is read at each call, so it is the window that beforeEach has just made. Other
 * channels, such as the closing notice, are filtered out.
 */
const signals = (of = window) =>
  of.sent.filter(({ channel }) => channel === IPC.activitySignal).map(({ payload }) => payload);

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  platform = new TestPlatform();
  activity = new Activity(platform);
  window = new TestWindow();
  activity.register(window);
});
afterEach(() => vi.useRealTimers());

// Infinity marks the settings that leave the signals off: the string 'true' does not count as
// true. The other rows show the fallback to 300, the limits 60 and 1800, and rounding.
it.each([
  [{ enabled: true }, 300],
  [{ enabled: true, idleThresholdSeconds: 30 }, 60],
  [{ enabled: true, idleThresholdSeconds: 5000 }, 1800],
  [{ enabled: true, idleThresholdSeconds: 90.5 }, 91],
  [{ enabled: true, idleThresholdSeconds: '120' }, 300],
  [{ enabled: 'true' }, Infinity],
  [null, Infinity],
])('after %o an idle spell begins at %s seconds', (config, threshold) => {
  configure(config);
  // With Infinity the computer counts as idle for 9998 s, above the highest threshold, so silence
  // proves that nothing is polled.
  platform.idle = Math.min(threshold, 9999) - 1;
  vi.advanceTimersByTime(5000);
  const early = threshold === Infinity ? signals() : [];
  expect(early).toEqual([]);
  if (threshold === Infinity) return;
  expect(signals()).toEqual([]);
  platform.idle = threshold;
  vi.advanceTimersByTime(10_000);
  // The polls come at 1,010,000 and 1,015,000; the first reports the spell and the second adds
  // nothing. With 300 s the start is dated back to 710,000.
  expect(signals()).toEqual([{ type: 'idle-start', at: 1_010_000 - threshold * 1000 }]);
  platform.idle = 0;
  vi.advanceTimersByTime(5000);
  expect(signals()[1]).toEqual({ type: 'idle-end', at: 1_020_000 });
});

it('sends each system notice once to the current window, and only while the signals are on', () => {
  platform.power.emit('lock');
  configure({ enabled: true });
  platform.power.emit('lock');
  expect(signals()).toEqual([{ type: 'screen-lock', at: 1_000_000 }]);

  window.close();
  window.close();
  const second = new TestWindow();
  activity.register(second);
  // The closed window has switched the signals off, so this unlock is reported to nobody until the
  // new page configures them.
  platform.power.emit('unlock');
  configure({ enabled: true });
  platform.power.emit('resume');
  expect(signals(second)).toEqual([{ type: 'resume', at: 1_000_000 }]);
  expect(signals()).toHaveLength(1);
});

it.each([
  [1499, 1],
  [1500, 2],
  [-5, 0],
  [undefined, undefined],
])('reports a portal window open for %s ms as %s s', (elapsedMs, elapsedSeconds) => {
  configure({ enabled: true });
  activity.reportPortalWindow({ open: false, windows: 1, context: 'GST', elapsedMs });
  expect(signals()).toEqual([
    {
      type: 'portal',
      at: 1_000_000,
      open: false,
      windows: 1,
      context: 'GST',
      ...(elapsedSeconds !== undefined && { elapsedSeconds }),
    },
  ]);
});

it('closes at once while the signals are off', () => {
  window.close();
  expect(window.closed).toBe(true);
});

it('waits for the page to finish, and never longer than its limit', () => {
  configure({ enabled: true });
  window.close();
  expect(window.sent).toContainEqual({ channel: IPC.activityClosing, payload: undefined });
  vi.advanceTimersByTime(300);
  expect(window.closed).toBe(false);
  platform.tell(IPC.activityClosingDone);
  expect(window.closed).toBe(true);

  const silent = new TestWindow();
  activity.register(silent);
  configure({ enabled: true });
  silent.close();
  vi.advanceTimersByTime(1499);
  expect(silent.closed).toBe(false);
  vi.advanceTimersByTime(1);
  expect(silent.closed).toBe(true);
});

it('closes at the second request, and goes on with a quit that it held up', () => {
  configure({ enabled: true });
  window.close();
  window.close();
  expect(window.closed).toBe(true);

  const quitting = new TestWindow();
  activity.register(quitting);
  configure({ enabled: true });
  // The argument marks the close as part of a quit, so the page's answer must lead to a new quit
  // and not just to a closed window.
  quitting.close(true);
  expect(platform.quits).toBe(0);
  platform.tell(IPC.activityClosingDone);
  expect(platform.quits).toBe(1);
});
