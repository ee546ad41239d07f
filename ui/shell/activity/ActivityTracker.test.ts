import { AxiosError, type AxiosResponse } from 'axios';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ActivitySignal, DesktopBridge } from '@/core/desktop/desktopBridge';
import { httpHelper } from '@/core/http/httpHelper';
import { clearUserLoginData, getUserId, setUserLoginData } from '@/core/session/loginStore';
import type { ActivityBatch } from '@/core/types/activityEvent';
import { ActivityTracker, MAX_QUEUE } from './ActivityTracker';
import { QUEUE_KEY, SESSION_KEY } from './activityStorage';

const MINUTE = 60_000;

const signIn = (userId: number) =>
  setUserLoginData({
    token: `token-${userId}`,
    refreshToken: 'refresh',
    userName: `user${userId}`,
    userId,
    companyId: 2,
    featureFlags: ['ActivityTracking'],
  });

/** What the service took in, with the user whose token came along. */
let received: { user: number | undefined; batch: ActivityBatch }[];
let answer: () => Promise<unknown>;
let tracker: ActivityTracker;

const types = () => received.flatMap(({ batch }) => batch.events.map((event) => event.type));
const typesBut = (type: string) => types().filter((t) => t !== type);
const stored = () => JSON.parse(localStorage.getItem(QUEUE_KEY) ?? 'null');
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

function refusal(status: number, data: unknown = {}, marks: object = {}) {
  const response = { status, data } as AxiosResponse;
  return Object.assign(new AxiosError('refused', 'ERR', undefined, undefined, response), marks);
}
const refuse =
  (status: number, data?: unknown, marks?: object): typeof answer =>
  () =>
    Promise.reject(refusal(status, data, marks));
const accept: typeof answer = () => Promise.resolve({});
const silence: typeof answer = () => new Promise(() => undefined);

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2025-01-31T09:00:00+05:30') });
  localStorage.clear();
  sessionStorage.clear();
  received = [];
  answer = accept;
  vi.spyOn(httpHelper, 'post').mockImplementation(async (_url, payload) => {
    const user = getUserId();
    const data = await answer();
    received.push({ user, batch: structuredClone(payload) as ActivityBatch });
    return { data } as never;
  });
  signIn(7);
  tracker = new ActivityTracker();
});

afterEach(async () => {
  answer = accept;
  void tracker.stop();
  await pass(3000);
  delete (globalThis as { desktop?: unknown }).desktop;
  vi.restoreAllMocks();
  vi.useRealTimers();
});

describe('a session', () => {
  it('begins with the sign-in, goes on over a reload and ends with the sign-out', async () => {
    tracker.noteSignIn();
    tracker.start();
    tracker.start();
    await pass(2000);
    expect(types()).toEqual(['Login']);

    const reloaded = new ActivityTracker();
    reloaded.start();
    await pass(2000);
    expect(types()).toEqual(['Login']);

    tracker.taskStarted(5);
    const signedOut = tracker.stop();
    expect(tracker.stop()).toBe(signedOut);
    await signedOut;
    expect(types()).toEqual(['Login', 'TaskStarted', 'Logout']);
    expect(stored()).toBeNull();
    await reloaded.stop();
  });

  it('records nothing while the company has tracking off', async () => {
    setUserLoginData({ token: 't', refreshToken: 'r', userName: 'u', userId: 7, companyId: 2 });
    tracker.start();
    tracker.taskStarted(1);
    await pass(MINUTE);
    await tracker.stop();
    expect(received).toEqual([]);
  });

  it('starts anew when the service has ended it, with the timer that runs', async () => {
    sessionStorage.setItem(
      'timerData',
      JSON.stringify({ taskId: 12, startTime: new Date().toISOString(), taskName: 'GST' }),
    );
    answer = () => Promise.resolve({ sessionEnded: true });
    tracker.start();
    await pass(2000);
    answer = accept;
    await pass(2000);
    expect(types()).toEqual(['AppLaunched', 'AppLaunched', 'TaskResumed']);
    expect(received[1]?.batch.events[1]?.taskId).toBe(12);
    expect(received[1]?.batch.sessionId).not.toBe(received[0]?.batch.sessionId);
  });
});

describe('when the service fails', () => {
  it.each([
    ['is gone', () => Promise.reject(new AxiosError('Network Error', 'ERR_NETWORK'))],
    ['answers 500', refuse(500)],
    ['refuses while the token cannot be renewed', refuse(401, {}, { refreshUnavailable: true })],
    ['refuses a renewed token', refuse(401, {}, { config: { __isRetryRequest: true } })],
  ])('for ten minutes because it %s, each event arrives once', async (_case, failing) => {
    answer = failing;
    tracker.start();
    for (let task = 1; task <= 10; task++) {
      tracker.taskStarted(task);
      await pass(MINUTE);
    }
    expect(received).toEqual([]);
    answer = accept;
    await pass(MINUTE);
    const events = received.flatMap(({ batch }) => batch.events);
    expect(events.filter((e) => e.type === 'TaskStarted').map((e) => e.taskId)).toEqual([
      1, 2, 3, 4, 5, 6, 7, 8, 9, 10,
    ]);
    expect(events.filter((e) => e.type === 'Heartbeat')).toHaveLength(11);
    expect(stored().items).toEqual([]);
  });

  it('keeps the events of a refused session for the next start of the same user', async () => {
    answer = refuse(401);
    tracker.start();
    await pass(2000);
    tracker.taskStarted(1);
    expect(sessionStorage.getItem(SESSION_KEY)).toBeNull();
    answer = accept;
    tracker.noteSignIn();
    tracker.start();
    await pass(2000);
    expect(types()).toEqual(['AppLaunched', 'Login']);
  });

  it('drops only the batch that it calls wrong', async () => {
    answer = async () => {
      tracker.taskStarted(1);
      answer = accept;
      throw refusal(400);
    };
    tracker.start();
    await pass(4000);
    expect(types()).toEqual(['TaskStarted']);
  });

  it('stays silent after the company has switched tracking off, until the next sign-in', async () => {
    answer = refuse(403, { code: 'activity_tracking_disabled' });
    tracker.start();
    await pass(2000);
    expect(stored()).toBeNull();
    answer = accept;
    tracker.start();
    await pass(MINUTE);
    expect(received).toEqual([]);
    tracker.noteSignIn();
    tracker.start();
    await pass(2000);
    expect(types()).toEqual(['Login']);
  });

  it('lets the user sign out after three seconds', async () => {
    answer = silence;
    tracker.start();
    let done = false;
    void tracker.stop().then(() => (done = true));
    await pass(2999);
    expect(done).toBe(false);
    await pass(1);
    expect(done).toBe(true);
    expect(stored()).toBeNull();
  });
});

describe('another user signing in', () => {
  it('gets none of the events that a forced sign-out left behind', async () => {
    answer = refuse(500);
    tracker.start();
    tracker.taskStarted(1);
    await pass(2000);
    clearUserLoginData();
    answer = accept;
    signIn(8);
    // The minute's upload falls between the sign-in and the layout.
    await pass(MINUTE);
    tracker.noteSignIn();
    tracker.start();
    await pass(2000);
    expect(received.map(({ user }) => user)).toEqual([8]);
    expect(types()).toEqual(['Login']);
  });

  it('keeps the own events when an upload of the former user ends late', async () => {
    let finish: (body: unknown) => void = () => undefined;
    answer = () => new Promise((resolve) => (finish = resolve));
    tracker.start();
    await pass(2000);
    clearUserLoginData();
    signIn(8);
    answer = refuse(500);
    tracker.noteSignIn();
    tracker.start();
    finish({ sessionEnded: true });
    await pass(2000);
    expect(stored()).toMatchObject({ userId: '8', items: [{ type: 'Login' }] });
    answer = accept;
    await pass(MINUTE);
    expect(received.map(({ user, batch }) => [user, batch.events[0]?.type])).toEqual([
      [7, 'AppLaunched'],
      [8, 'Login'],
    ]);
  });
});

describe('the queue', () => {
  it('gives up heartbeats first, then the oldest events, and leaves in batches', async () => {
    const items = Array.from({ length: MAX_QUEUE }, (_, i) => ({
      type: i === 3 ? 'Heartbeat' : 'TaskStarted',
      occurredAt: 'then',
      taskId: i,
    }));
    localStorage.setItem(QUEUE_KEY, JSON.stringify({ userId: '7', items }));
    sessionStorage.setItem(SESSION_KEY, 'open');
    tracker.start();
    tracker.taskPaused(1);
    tracker.taskPaused(2);
    await pass(2000);
    expect(received.map(({ batch }) => batch.events.length)).toEqual(Array(6).fill(500));
    const ids = received[0]?.batch.events.slice(0, 3).map((e) => e.taskId);
    expect(ids).toEqual([1, 2, 4]);
  });

  it.each(['{"userId":"7","items":{"length":4}}', 'no json', '{"userId":"8","items":[{"type":"Login"}]}'])(
    'starts empty from %s',
    async (text) => {
      localStorage.setItem(QUEUE_KEY, text);
      tracker.start();
      await pass(2000);
      expect(types()).toEqual(['AppLaunched']);
    },
  );
});

describe('in the desktop host', () => {
  let signal: (signal: ActivitySignal) => void;
  let close: () => void;
  const closingDone = vi.fn();
  const configure = vi.fn(() => Promise.resolve());

  beforeEach(() => {
    closingDone.mockClear();
    const activity: DesktopBridge['activity'] = {
      configure,
      closingDone,
      onSignal: (listener) => ((signal = listener), () => undefined),
      onClosing: (listener) => ((close = listener), () => undefined),
    };
    const session = { get: vi.fn(), set: vi.fn(), clear: vi.fn() };
    Object.assign(globalThis, { desktop: { activity, session, appVersion: () => Promise.resolve('1.2.3') } });
    tracker.start();
  });

  it('records what the host tells, at the time it happened', async () => {
    const at = Date.now() - 5 * MINUTE;
    const portal = { type: 'portal', at, context: 'GST - Acme Traders' } as const;
    signal({ type: 'idle-start', at });
    signal({ ...portal, open: true, windows: 1, taskId: 4 });
    signal({ ...portal, open: false, windows: 1, taskId: 4, elapsedSeconds: 42 });
    signal({ ...portal, open: false, windows: 0 });
    await pass(2000);
    const [{ batch } = { batch: undefined }] = received;
    expect(batch?.appVersion).toBe('1.2.3');
    expect(batch?.events.slice(1).map((e) => [e.type, e.taskId, e.context])).toEqual([
      ['IdleStarted', undefined, undefined],
      ['PortalOpened', 4, 'GST - Acme Traders'],
      ['PortalClosed', 4, 'GST - Acme Traders | open 42s'],
      ['PortalOpened', undefined, undefined],
      ['PortalClosed', undefined, 'GST - Acme Traders'],
    ]);
    expect(batch?.events[1]?.occurredAt).toBe('2025-01-31T08:55:00.000+05:30');
  });

  it('sends what is left when the window closes, and never holds it up', async () => {
    answer = silence;
    close();
    await pass(1199);
    expect(closingDone).not.toHaveBeenCalled();
    await pass(1);
    expect(closingDone).toHaveBeenCalledOnce();

    // The unanswered events are still there for the next run of the application.
    sessionStorage.clear();
    answer = accept;
    const next = new ActivityTracker();
    next.start();
    await pass(2000);
    expect(typesBut('Heartbeat')).toEqual(['AppLaunched', 'AppClosed', 'AppLaunched']);
    await next.stop();
  });
});
