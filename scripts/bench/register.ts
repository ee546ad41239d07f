/*
 * Times the register's drawing, typing and export in one signed-in page. A probe inside the page
 * collects durations in two arrays, and the code out here empties them after each step, so every
 * step has to leave them drained for the next. The very first draw is taken in a second browser
 * and does not pass through these arrays.
 */
import { SCALE } from './scale';
import { stat } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { SHEET_PROBE } from './sheetProbe';
import { measureFirstDraw } from './firstDraw';
import { openApp, signIn } from '../../tests/browser/openApp';

const TASKS = 5000;
const RUNS = 5;

/** Runs in the page: notes when a page of tasks has arrived and how long it then takes until it is drawn. */
const PROBE = `{
  const { drawn } = window.sheetProbe;
  const probe = (window.registerProbe = { draws: [], keys: [] });
  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (...args) {
    this.addEventListener('readystatechange', async () => {
      if (this.readyState !== 4 || !/tasks\\/paged\\?.*&page=/.test(this.responseURL)) return;
      const arrived = performance.now();
      const first = String(JSON.parse(
        this.responseType ? new TextDecoder().decode(this.response) : this.response,
      ).items[0]?.id);
      const isShown = () => document.querySelector('.task-list-row')?.dataset.task === first;
      let at;
      do at = await drawn();
      while (!isShown());
      probe.draws.push(at - arrived);
    });
    return send.apply(this, args);
  };
  document.addEventListener('keydown', async () => {
    const pressed = performance.now();
    probe.keys.push((await drawn()) - pressed);
  }, true);
}`;

/**
 * splice(0) hands over the figures and empties the array in the page at once, so no figure is read
 * twice.
 */
const readProbe = (page: Page, name: 'draws' | 'keys') =>
  page.evaluate(`registerProbe.${name}.splice(0)`) as Promise<number[]>;
const list = (times: number[]) => times.map((ms) => ms.toFixed(0)).join(', ');

/** Does what makes the register read a page, and gives the time from its data to its drawing. */
async function drawAfter(page: Page, act: () => Promise<unknown>): Promise<number> {
  // The array must be empty before the act; a figure left over would end the wait at once and be
  // taken for the new one.
  await act();
  await page.waitForFunction('registerProbe.draws.length > 0');
  return (await readProbe(page, 'draws'))[0] ?? 0;
}

async function turnPages(page: Page): Promise<string> {
  const draws: number[] = [];
  for (let run = 0; run < RUNS; run += 1)
    draws.push(await drawAfter(page, () => page.getByRole('button', { name: 'Next page' }).click()));
  return `${list(draws)} ms`;
}

/** The register with 5,000 tasks: drawing a page, typing in a filter, exporting all. */
export async function measureRegister(): Promise<string[]> {
  const app = await openApp({ tasks: TASKS * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    // The order is fixed: the second script takes its drawn function from the sheetProbe object
    // that the first one sets up.
    await page.addInitScript(`${SHEET_PROBE}${PROBE}`);
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    // Signing in leads to the board, which then puts its first tab into the address.
    await page.waitForURL('**tab=**');
    await page.goto(`${url}/#/task-list`);
    const first = await measureFirstDraw(page);
    await page.waitForLoadState('networkidle');
    // Throws away the draws of the page's own loading, so that the first turn below starts with an
    // empty array.
    await readProbe(page, 'draws');
    const lines = [
      `The first page drawn after its data: ${first.toFixed(0)} ms`,
      `The next pages of 50 tasks: ${await turnPages(page)}`,
    ];
    // The change of size reads a page as well. Its draw is waited for and dropped, or it would
    // pass for the first turn of the larger pages.
    await drawAfter(page, () => page.locator('#tlist-page-size').selectOption('100'));
    lines.push(`The next pages of 100 tasks: ${await turnPages(page)}`);

    // The pause of 120 ms keeps the keys apart, so that one key's drawing does not run into the
    // next.
    await page.locator('#tlist-filter-title').pressSequentially('gst return', { delay: 120 });
    const keys = await readProbe(page, 'keys');
    lines.push(`A key in a filter on the screen: ${list(keys)} ms (next frame: at most 17)`);
    // The filter is emptied and the list has settled before the clock starts, so that this reading
    // is not counted with the export.
    await page.locator('.task-list-clear').click();
    await page.waitForLoadState('networkidle');

    const began = performance.now();
    // The wait is set up before the click and awaited after it; otherwise a quick download could
    // start unnoticed.
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Export as CSV' }).click();
    // The path is given only when the download has finished, so the time covers the whole file.
    const path = await (await download).path();
    const total = await page.locator('.task-list-count b').innerText();
    const size = (await stat(path)).size / 1024;
    lines.push(
      `${total} tasks exported, service included: ${(performance.now() - began).toFixed(0)} ms, ${size.toFixed(0)} KB`,
    );
    return lines;
  } finally {
    await app.close();
  }
}
