import { join } from 'node:path';
import { chromium, type Browser, type Page } from 'playwright-core';
import { vi } from 'vitest';
import { browserHint, findBrowser, root } from '../../scripts/ready.mjs';
import { startService } from '../../service/startService';
import { putClockAhead } from '../clock/putClockAhead.mjs';

export interface AppOptions {
  /** How many tasks the sample firm has. */
  tasks?: number;
  width?: number;
  height?: number;
  language?: string;
  /** Another build of the UI than the usual one. */
  uiDir?: string;
  /** Extra switches of the browser, such as those of a fake microphone. */
  args?: string[];
  /** When it begins, for the page and the service alike; "2026-12-26T14:00" is meant in India. */
  now?: string;
}

/** The firm's: around midnight its server and its windows must speak of the same day. */
const ZONE = 'Asia/Kolkata';

/** The built UI with a service of its own, in a browser of its own. */
export async function openApp({
  tasks,
  width = 1366,
  height = 860,
  language = 'en',
  args = [],
  uiDir = join(root, 'dist/ui'),
  now,
}: AppOptions = {}) {
  const executablePath = findBrowser();
  if (!executablePath) throw new Error(browserHint);
  process.env.TZ = ZONE;
  const browser: Browser = await chromium.launch({ executablePath, args: ['--disable-quic', ...args] });
  /** A window of somebody else, with a memory of its own. */
  const newContext = async (timezoneId = ZONE) => {
    const opened = await browser.newContext({ viewport: { width, height }, locale: 'en-IN', timezoneId });
    // The TypeScript runner wraps named functions in this helper, also those that are sent into the page.
    await opened.addInitScript('globalThis.__name ??= (named) => named');
    const ahead = Number(process.env.TEST_CLOCK_AHEAD ?? 0);
    if (ahead) await opened.addInitScript(putClockAhead, ahead);
    return opened;
  };
  const context = await newContext();
  if (now) {
    // In this order: with the clock of this process in the past, the page would keep the real day.
    await context.clock.install({ time: new Date(now) });
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(now), shouldAdvanceTime: true });
  }
  const service = await startService({ tasks, uiDir, switches: true });
  await context.addInitScript(
    (code) => localStorage.getItem('i18nextLng') ?? localStorage.setItem('i18nextLng', code),
    language,
  );
  const page = await context.newPage();
  return {
    service,
    context,
    newContext,
    page,
    url: service.url,
    /** Sets the service's switches: a delay, a refusal, an outage, an expired token. */
    switches: async (values: Record<string, unknown>) => {
      const reply = await fetch(`${service.url}/api/__switches`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(values),
      });
      if (!reply.ok) throw new Error(`The switches were refused: ${reply.status}`);
    },
    close: async () => {
      await browser.close();
      await service.close();
      if (now) vi.useRealTimers();
    },
  };
}

export type OpenedApp = Awaited<ReturnType<typeof openApp>>;

/** Signs in through the form and waits for the signed-in frame. */
export async function signIn(page: Page, url: string, userName: string, password: string): Promise<void> {
  await page.goto(`${url}/#/login`);
  await page.getByLabel('User Name').fill(userName);
  await page.locator('#password').fill(password);
  await page.getByRole('button', { name: 'Sign In' }).click();
  await page.locator('.app-shell').waitFor();
}

/** Asks the service as the user who is signed in on the page. */
export const askAs = <T>(page: Page, method: string, path: string, body?: unknown): Promise<T> =>
  page.evaluate(
    async ([how, where, what]) => {
      const { token } = JSON.parse(sessionStorage.getItem('kestrova.session')!);
      const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
      const reply = await fetch(`/api/${where}`, { method: how, headers, body: what });
      return reply.json().catch(() => undefined);
    },
    [method, path, JSON.stringify(body)] as const,
  );
