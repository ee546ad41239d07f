/*
 * Follows activity events from the page to the service and checks that none is lost, doubled or
 * booked to the wrong user through faults, a closed window and a change of user. Each test gets a
 * new page in the same browser context, with a clock that the test moves on by hand. Buttons of a
 * planted timer make the events, minutes pass, and the service's own record is read back and
 * compared. The clock must be installed before the app loads, or its timers would run in real
 * time.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import type { ActivityEvent } from '@/core/types/activityEvent';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn, type OpenedApp } from './openApp';

/**
 * A heartbeat can stand for a stretch of time, from occurredAt to heardUntil. Without the latter
 * it stands for one moment.
 */
type Received = ActivityEvent & { userId: number; heardUntil?: string };

let app: OpenedApp;
let page: Page;

const enter = (who: keyof typeof sampleLogins) =>
  signIn(page, app.url, sampleLogins[who].userName, samplePassword());

async function received(): Promise<Received[]> {
  const reply = await fetch(`${app.url}/api/__switches`);
  return ((await reply.json()) as { activity: Received[] }).activity;
}

const countOf = async (type: ActivityEvent['type']) =>
  (await received()).filter((event) => event.type === type).length;

/** Puts a running timer into the header, whose buttons then feed the tracker. */
async function showTimer(taskId: number) {
  await page.evaluate((id) => {
    const timer = { taskId: id, startTime: new Date().toISOString(), taskName: 'GST' };
    // Stored before the event is sent, so that whoever listens finds the timer there.
    sessionStorage.setItem('timerData', JSON.stringify(timer));
    window.dispatchEvent(new Event('taskTimerChanged'));
  }, taskId);
}

const press = (name: string) => page.locator('.task-timer').getByRole('button', { name }).click();

async function minutes(count: number) {
  // Goes minute by minute with a short real pause. In a single leap the page's timers would run on
  // before any answer could come in.
  for (let i = 0; i < count; i++) {
    await page.clock.runFor(60_000);
    // The answers come in real time.
    await page.waitForTimeout(100);
  }
}

beforeAll(async () => {
  app = await openApp({ tasks: 20 });
});
afterAll(() => app?.close());

beforeEach(async () => {
  await app.switches({ reset: true });
  await app.context.clearCookies();
  if (page) await page.close();
  page = await app.context.newPage();
  await page.clock.install();
  await page.goto(app.url);
  // Pages of one context share localStorage, so events still queued by the test before would
  // otherwise be sent in this one.
  await page.evaluate(() => localStorage.removeItem('kestrova.activity.queue.v1'));
});

describe('each event arrives once, under the right user', () => {
  it.each([
    ['the service is gone', { outage: true }, { outage: false }],
    [
      'it answers 500',
      { refuse: [{ path: 'activity-tracking/events', status: 500, body: {} }] },
      { refuse: [] },
    ],
    [
      'the token has expired and cannot be renewed',
      { expireTokens: true, refuse: [{ path: 'user/refresh-token', status: 500, body: {} }] },
      { refuse: [] },
    ],
  ])('after ten minutes in which %s', async (_case, fault, repair) => {
    await enter('user');
    await showTimer(5);
    await minutes(1);
    await app.switches(fault);
    await press('Pause');
    await minutes(5);
    await press('Resume');
    await minutes(5);
    // Shows that the fault did hold the events back. Otherwise the test would pass without trying
    // anything.
    expect(await countOf('TaskPaused')).toBe(0);
    await app.switches(repair);
    await minutes(2);
    const events = await received();
    const types = events.map((event) => event.type).filter((type) => type !== 'Heartbeat');
    expect(types).toEqual(['Login', 'TaskPaused', 'TaskResumed']);
    // A stretch of four minutes counts as 4 + 1 = 5 and a single beat as 0 + 1 = 1, because both
    // its ends are minutes heard.
    const minutesHeard = events
      .filter((event) => event.type === 'Heartbeat')
      .map(({ occurredAt, heardUntil = occurredAt }) => Date.parse(heardUntil) - Date.parse(occurredAt))
      .reduce((sum, length) => sum + Math.round(length / 60_000) + 1, 0);
    // The clock ran 1 + 5 + 5 + 2 = 13 minutes. Fewer would mean lost beats, while more than two
    // above that would mean doubled ones.
    expect(minutesHeard).toBeGreaterThanOrEqual(13);
    expect(minutesHeard).toBeLessThanOrEqual(15);
  });

  it('when the window is closed in the middle of an upload', async () => {
    await enter('user');
    await minutes(1);
    await showTimer(5);
    // The service takes the events in, but its answer finds no window any more.
    const taken = new Promise<void>((resolve) => {
      void page.route('**/activity-tracking/events', async (route) => {
        // The request is passed on, but the route is never fulfilled, so the page waits for its
        // answer until it is closed.
        await route.fetch();
        resolve();
      });
    });
    await press('Pause');
    await page.clock.runFor(2000);
    await taken;
    await page.close();

    page = await app.context.newPage();
    await page.clock.install();
    await enter('user');
    await minutes(1);
    // The first window never learned that its upload had arrived. Should the next one send the
    // event again, it must still count once.
    expect(await countOf('TaskPaused')).toBe(1);
    expect(await countOf('Login')).toBe(2);
  });

  it('when another user signs in after a forced sign-out', async () => {
    await enter('user');
    const ofFirst = async () => {
      await minutes(1);
      return (await received())[0]?.type;
    };
    await expect.poll(ofFirst).toBe('Login');
    // With no event received the defaults leave the id undefined instead of throwing.
    const [{ userId: first } = {}] = await received();
    await showTimer(5);
    await app.switches({ refuse: [{ path: 'activity-tracking/events', status: 500, body: {} }] });
    // This pause cannot be delivered while uploads are refused, so it is still waiting when the
    // first user is signed out.
    await press('Pause');
    await minutes(1);
    await app.switches({ expireTokens: 'all', refuse: [] });
    await minutes(1);
    await page.locator('#password').waitFor();
    await enter('supervisor');
    // A busy machine takes its time over the sign-in.
    const ofSecond = async () => {
      await minutes(1);
      const events = await received();
      // A pause sent under the second user's name would show up here beside the Login and fail the
      // comparison.
      const others = events.filter(({ userId }) => userId !== first);
      return others.map(({ type }) => type).filter((type) => type !== 'Heartbeat');
    };
    await expect.poll(ofSecond).toEqual(['Login']);
  });
});
