/*
 * Times two waits of a signed-in user: a small request sent right behind a heavy report, and the
 * return to a task sheet. Each function opens its own application with sample tasks, takes the
 * times inside the page so that the way to the browser's driver doesn't count, and closes the
 * application even after a failure. Both give one line of text with the times in the order of the
 * runs.
 */
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';
import { SCALE } from './scale';

const RUNS = 5;
const inOrder = (times: number[]) => times.map((ms) => ms.toFixed(0)).join(', ');

/** How long every other request waits behind the leads' activity report of a year. */
export async function measureLeadsReport(): Promise<string[]> {
  const app = await openApp({ tasks: 5_000 * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    await page.waitForLoadState('networkidle');
    const times = await page.evaluate(async (runs) => {
      const { token } = JSON.parse(sessionStorage.getItem('kestrova.session') ?? '{}') as { token: string };
      const to = new Date();
      // A year back by the calendar; from 29 February this gives 1 March of the year before.
      const from = new Date(to.getFullYear() - 1, to.getMonth(), to.getDate());
      const days = `fromDate=${from.toISOString()}&toDate=${to.toISOString()}`;
      const ask = async (path: string) => {
        const reply = await fetch(`/api/${path}`, { headers: { authorization: `Bearer ${token}` } });
        // A refusal could come back quickly and would look like a short wait.
        if (!reply.ok) throw new Error(`${path} was refused: ${reply.status}`);
        return reply.text();
      };
      const waits: number[] = [];
      for (let run = 0; run < runs; run += 1) {
        // Not awaited here: the report has to be under way when the small request is sent.
        const report = ask(`Leads/activity-report?${days}`);
        const started = performance.now();
        await ask('Reports/me/timesheets/today');
        waits.push(performance.now() - started);
        // Otherwise the next run would start with this report still going.
        await report;
      }
      return waits;
    }, RUNS);
    return [`Another request behind the report: ${inOrder(times)} ms`];
  } finally {
    await app.close();
  }
}

/** From the click to the first rows of a task sheet that was open before. */
export async function measureReopenedSheet(): Promise<string[]> {
  const app = await openApp({ tasks: 9_800 * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    const times: number[] = [];
    // Goes round six times for five kept times.
    for (let run = 0; run <= RUNS; run += 1) {
      const ms = await page.evaluate(
        () =>
          new Promise<number>((resolve) => {
            const started = performance.now();
            // Looks once a frame, so the time is exact only to about a frame.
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
      // Rows left from this visit would end the next run's search in its first frame.
      await page.locator('.sheet-row').first().waitFor({ state: 'detached' });
    }
    return [`Task sheet opened again: ${inOrder(times)} ms`];
  } finally {
    await app.close();
  }
}
