import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { startBrowser } from '../../main/platform/chromium/startBrowser';
import { findBrowser } from '../ready.mjs';
import { SHEET_PROBE } from './sheetProbe';

/** The first ones fill the caches, as on a day of work. */
const WARM_UP = 3;
const DRAWS = 15;

export const middle = (times: number[]) =>
  times.sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? Infinity;

/**
 * From the rows' data to their drawing when the page at this address is opened. The page itself is no measure: a browser
 * that is driven from outside reports every reply, and a dozen lists arrive before the first frame.
 */
export async function measureFirstDraw(page: Page): Promise<number> {
  const profile = mkdtempSync(join(tmpdir(), 'kestrova-draw-'));
  const { protocol, ended } = startBrowser(findBrowser()!, profile, ['--headless=new', '--disable-quic']);
  try {
    const { targetId } = await protocol.send('Target.createTarget', { url: 'about:blank' });
    const { send, on } = await protocol.attach(targetId);
    const session = await page.evaluate(() => JSON.stringify({ ...sessionStorage }));
    await Promise.all([
      send('Page.enable'),
      send('Emulation.setDeviceMetricsOverride', {
        ...page.viewportSize(),
        deviceScaleFactor: 1,
        mobile: false,
      }),
      send('Page.addScriptToEvaluateOnNewDocument', {
        source: `Object.assign(sessionStorage, ${session});${SHEET_PROBE}`,
      }),
    ]);
    const draws: number[] = [];
    while (draws.length < WARM_UP + DRAWS) {
      const isLoaded = new Promise<void>((resolve) => {
        const stop = on('Page.domContentEventFired', () => {
          stop();
          resolve();
        });
      });
      await (draws.length > 0 ? send('Page.reload') : send('Page.navigate', { url: page.url() }));
      await isLoaded;
      const expression = 'sheetProbe.rowsDrawn';
      const { result } = await send('Runtime.evaluate', {
        expression,
        awaitPromise: true,
        returnByValue: true,
      });
      draws.push(result.value as number);
      await page.waitForTimeout(300);
    }
    return middle(draws.slice(WARM_UP));
  } finally {
    protocol.send('Browser.close').catch(() => undefined);
    await ended;
    rmSync(profile, { recursive: true, force: true, maxRetries: 20 });
  }
}
