import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';
import { SCALE } from './scale';

const RUNS = 5;

/** From the click to the first rows of a task sheet that was open before. */
export async function measureReopenedSheet(): Promise<string[]> {
  const app = await openApp({ tasks: 9_800 * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    const times: number[] = [];
    for (let run = 0; run <= RUNS; run += 1) {
      const ms = await page.evaluate(
        () =>
          new Promise<number>((resolve) => {
            const started = performance.now();
            const look = () => {
              if (document.querySelector('.sheet-row')) resolve(performance.now() - started);
              else requestAnimationFrame(look);
            };
            window.location.hash = '#/board?tab=tasksheet';
            requestAnimationFrame(look);
          }),
      );
      // The first time it is opened, not opened again.
      if (run > 0) times.push(ms);
      // The refreshed tasks are still to come, and must not arrive in the next run.
      await page.waitForTimeout(1500);
      await page.goto(`${url}/#/notifications`);
      await page.locator('.sheet-row').first().waitFor({ state: 'detached' });
    }
    return [`Task sheet opened again: ${times.map((ms) => ms.toFixed(0)).join(', ')} ms`];
  } finally {
    await app.close();
  }
}
