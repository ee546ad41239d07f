/*
 * Drives the portal windows the way pages do: `open` and `fill` go through `platform.ask` to the
 * handlers that `register` put there, and the caller's window decides what is answered. A new
 * platform and a new `PortalWindows` serve each test, while `report` and `main` are shared, so the
 * calls of `report` are cleared in between. Sites are played by giving a window a `guest` with an
 * address, a trust flag and a `run`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { Activity } from '../activity/Activity';
import { IPC } from '../platform/ipcChannels';
import { TestPlatform, TestWindow } from '../platform/testPlatform';
import type { PortalWindowOptions } from '../platform/platform';
import { PortalWindows } from './PortalWindows';

const LOGIN_PAGE = 'https://services.gst.gov.in/services/login';
const request = {
  clientId: 12,
  clientName: 'Zido',
  credentialName: 'GST',
  url: 'gst.gov.in',
  userName: 'u',
  password: 'p',
};

let platform: TestPlatform;
let portals: PortalWindows;
const report = vi.fn<Activity['reportPortalWindow']>();
const main = new TestWindow();

const open = (change = {}, caller = main) => platform.ask(IPC.portalOpen, { ...request, ...change }, caller);
const optionsOf = (window: TestWindow) => window.options as PortalWindowOptions;

beforeEach(() => {
  platform = new TestPlatform();
  report.mockClear();
  portals = new PortalWindows(platform, { reportPortalWindow: report });
  portals.register();
});

it('keeps one window for each client and log-in, and reports a change of its task', async () => {
  // All three start before any has waited. The first and third create windows at once; the second
  // finds the first one's session and changes its task only after `ready`.
  await Promise.all([open({ taskId: 1 }), open({ taskId: 2, password: 'new' }), open({ clientId: 13 })]);
  await open();
  expect(platform.windows).toHaveLength(2);
  const [first, second] = platform.windows as [TestWindow, TestWindow];
  // Focused by the second request and by the one without a task; creating a window doesn't focus
  // it.
  expect(first.focused).toBe(2);
  first.close();
  second.close();
  // A change of task is a closing and an opening with the count still at 2. The later `open()`
  // names no task, so it reports nothing and task 2 stays until the window closes.
  expect(report.mock.calls.map(([{ open, windows, taskId }]) => [open, windows, taskId])).toEqual([
    [true, 1, 1],
    [true, 2, undefined],
    [false, 2, 1],
    [true, 2, 2],
    [false, 1, 2],
    [false, 0, undefined],
  ]);
  // The closed window gave up its key, so the same request creates a new one.
  await open();
  expect(platform.windows).toHaveLength(3);
});

it('refuses portal windows that ask for another, and answers nobody else about a portal', async () => {
  await open();
  const [portal] = platform.windows as [TestWindow];
  expect(await open({ clientId: 13 }, portal)).toEqual({ ok: false, reason: 'invalid-request' });
  expect(await platform.ask(IPC.portalInfo, undefined, main)).toBeNull();
  expect(await platform.ask(IPC.portalFill, undefined, main)).toBe('failed');
  expect(await platform.ask(IPC.portalInfo, undefined, portal)).toEqual({
    clientName: 'Zido',
    credentialName: 'GST',
    url: LOGIN_PAGE,
    canAutoLogin: true,
    autoSubmit: true,
  });
});

it('forgets the log-ins of whoever signs out, and keeps their windows', async () => {
  await open();
  const [portal] = platform.windows as [TestWindow];
  portals.forgetLogins();
  expect(await platform.ask(IPC.portalInfo, undefined, portal)).toMatchObject({ canAutoLogin: false });
  expect(await platform.ask(IPC.portalFill, undefined, portal)).toBe('failed');
  // Looks into the private map, since no answer to a page shows the user name or password.
  expect(
    JSON.stringify(
      [...(portals as unknown as { byKey: Map<string, object> }).byKey.values()].map(
        ({ userName, password }: { userName?: string; password?: string }) => [userName, password],
      ),
    ),
  ).toBe('[["",""]]');
});

it('says so when the window can not be opened', async () => {
  const openWindow = platform.openPortalWindow.bind(platform);
  platform.openPortalWindow = (options) => {
    const window = openWindow(options);
    window.ready = Promise.reject(new Error('no engine'));
    // Closing drops the session, which is why the second request below makes a second window
    // instead of waiting on the failed one.
    window.ready.catch(() => window.close());
    return window;
  };
  expect(await open()).toEqual({ ok: false, reason: 'unavailable' });
  expect(await open()).toEqual({ ok: false, reason: 'unavailable' });
  expect(platform.windows).toHaveLength(2);
});

it('fills once at a time, and only on the login page over a trusted connection', async () => {
  await open();
  const [portal] = platform.windows as [TestWindow];
  const fill = () => platform.ask(IPC.portalFill, undefined, portal);
  // No guest yet, so there is no page to fill.
  expect(await fill()).toBe('failed');
  let finish: (value: unknown) => void = () => {};
  const run = vi.fn(() => new Promise((resolve) => (finish = resolve)));
  portal.guest = { address: 'https://www.gst.gov.in/help', isTrusted: true, run };
  expect(await fill()).toBe('not-login-page');
  portal.guest = { address: LOGIN_PAGE, isTrusted: false, run };
  expect(await fill()).toBe('failed');
  expect(run).not.toHaveBeenCalled();
  portal.guest = { address: LOGIN_PAGE, isTrusted: true, run };
  // Starts a fill that stays under way until `finish` is called, so the next request gets 'idle'
  // without a second run.
  optionsOf(portal).onPageReady();
  expect(await fill()).toBe('idle');
  finish(true);
  await vi.waitFor(() =>
    expect(portal.sent).toEqual([{ channel: IPC.portalStatus, payload: { state: 'filled' } }]),
  );
  // The failed run releases the window's fill again. Two runs in all: the page's own and this one.
  run.mockRejectedValueOnce(new Error('gone'));
  expect(await fill()).toBe('failed');
  expect(run).toHaveBeenCalledTimes(2);
});

it.each([
  ['https://example.com/a', 'https://example.com/a'],
  ['http://example.com', undefined],
  ['mailto:a@example.com', undefined],
  ['javascript:alert(1)', undefined],
  ['about:blank', undefined],
])('a window for %s loads %s in the view', async (address, expected) => {
  await open();
  expect(optionsOf(platform.windows[0]!).popupAddress(address)).toBe(expected);
});
