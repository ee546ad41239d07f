/*
 * Drives one signed-in browser page through two ways in which saving a comment can go wrong. The
 * first test records a voice note, has its upload refused once by the app's own switches, and
 * follows its length from preview to stored player to reload. The second lets a written comment
 * reach the server but drops the reply, saves a voice note in between, then saves the text again.
 * Both share the app and page that beforeAll opens, and each starts at a task of its own.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { askAs, openApp, signIn, type OpenedApp } from './openApp';

let app: OpenedApp;
let page: Page;

beforeAll(async () => {
  // The Chromium flags supply a synthetic microphone and answer the permission prompt, so
  // recording needs no hardware.
  app = await openApp({ args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'] });
  page = app.page;
  await signIn(page, app.url, sampleLogins.admin.userName, samplePassword());
});
// If openApp fails, app is still undefined; the optional call keeps a second error from hiding the
// first.
afterAll(() => app?.close());

/** Plays a recording to where it can be heard; gives its length in seconds. */
const play = (player: Locator) =>
  player.evaluate(async (audio: HTMLAudioElement) => {
    await audio.play();
    // A resolved play() only shows that playback has begun. A position beyond 0.3 seconds shows
    // that it really moves on, and a media error rejects instead of waiting for the timeout.
    await new Promise<void>((heard, failed) => {
      audio.addEventListener('error', () => failed(new Error(audio.error?.message)));
      audio.addEventListener('timeupdate', () => audio.currentTime > 0.3 && !audio.paused && heard());
    });
    audio.pause();
    return audio.duration;
  });

it('records a voice note, plays it back and keeps it as a comment, also after a refusal', async () => {
  await page.goto(`${app.url}/#/task/101`);
  await page.getByRole('button', { name: 'Record voice note' }).click();
  await page.getByText('0:02').waitFor();

  // A look at another tab ends the recording and keeps it.
  const tabs = page.locator('.task-rhs-panel');
  await tabs.getByRole('button', { name: 'Checklist', exact: true }).click();
  await tabs.getByRole('button', { name: 'Comments', exact: true }).click();
  const preview = await play(page.locator('.audio-comment-row audio'));
  // The counter had reached 0:02, so 1.5 leaves some room. The upper bound also fails on an
  // infinite length, which a recorded file without a stored duration can report.
  expect(preview).toBeGreaterThan(1.5);
  expect(preview).toBeLessThan(10);

  // Only one POST is refused, so the upload fails and the later Save Comment gets through with the
  // same note.
  await app.switches({ refuse: [{ path: 'taskComments', method: 'POST', times: 1 }] });
  await page.getByRole('button', { name: 'Upload Audio' }).click();
  await page.getByText('The voice note is not saved yet.').waitFor();
  await page.getByRole('button', { name: 'Save Comment' }).click();

  const stored = page.locator('audio[id^="comment-audio-"]');
  await stored.waitFor();
  // With 0 digits the two lengths may differ by less than half a second.
  expect(await play(stored)).toBeCloseTo(preview, 0);
  await page.reload();
  // After the reload nothing of the preview is left in the page, so this length comes from what
  // was stored.
  expect(await play(stored)).toBeCloseTo(preview, 0);
});

it('stores a written comment once though its answer was lost and a voice note was saved since', async () => {
  await page.goto(`${app.url}/#/task/102`);
  const text = page.getByRole('combobox', { name: 'Comment' });
  await text.fill('Written first');
  await page.route('**/api/taskComments?*', async (route) => {
    // The order matters: fetch lets the server handle the request first, and abort then withholds
    // its reply from the page.
    await route.fetch();
    await route.abort();
  });
  await page.getByRole('button', { name: 'Save Comment' }).click();
  await page.getByText('may already have been saved').waitFor();
  // Left in place, the route would also swallow the replies to the voice note and to the second
  // save.
  await page.unrouteAll();

  await page.getByRole('button', { name: 'Record voice note' }).click();
  await page.getByText('0:01').waitFor();
  await page.getByRole('button', { name: 'Save recording' }).click();
  await page.getByRole('button', { name: 'Upload Audio' }).click();
  await page.locator('audio[id^="comment-audio-"]').waitFor();

  await page.getByRole('button', { name: 'Save Comment' }).click();
  // The emptied field tells that the second save is over; only then is the list worth counting.
  await expect.poll(() => text.inputValue()).toBe('');
  const comments = await askAs<{ comment: string }[]>(page, 'GET', 'task/102/Comments');
  expect(comments.filter(({ comment }) => comment === 'Written first')).toHaveLength(1);
});
