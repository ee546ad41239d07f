/*
 * Drives a signed-in app through a ring of routes and times each change inside the page itself,
 * from setting the hash to a frame after new content stands in main. The first round only loads
 * the pages; the other two give ten times, from which the median and the slowest are reported.
 */
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';

/**
 * Neighbours must differ, the last and the first included: setting the hash that is already there
 * changes nothing, and the wait for another element would not end.
 */
const ROUTES = ['/notifications', '/training', '/issues', '/board', '/task-list'];

/** From the click to the first frame of the next page, once both pages are loaded. */
export async function measurePages(): Promise<string[]> {
  const app = await openApp();
  try {
    const { page, url } = app;
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    const times: number[] = [];
    for (const round of [0, 1, 2]) {
      for (const route of ROUTES) {
        const ms = await page.evaluate(
          (hash) =>
            new Promise<number>((resolve) => {
              const area = document.querySelector('main');
              const former = area?.firstElementChild;
              const started = performance.now();
              // The former page stays until the next one is ready to be drawn.
              const look = () => {
                const shown = area?.firstElementChild;
                if (shown && shown !== former && !shown.matches('.spinner')) {
                  requestAnimationFrame(() => resolve(performance.now() - started));
                } else requestAnimationFrame(look);
              };
              window.location.hash = hash;
              requestAnimationFrame(look);
            }),
          `#${route}`,
        );
        if (round > 0) times.push(ms);
        await page.waitForLoadState('networkidle');
        await page.waitForTimeout(300);
      }
    }
    times.sort((a, b) => a - b);
    // With ten times, 0.5 gives index 4 (4.5 rounded down) and 1 gives index 9, the last.
    const at = (share: number) => Math.round(times[Math.floor((times.length - 1) * share)] ?? 0);
    return [`Between loaded pages: median ${at(0.5)} ms, slowest ${at(1)} ms (at most 100)`];
  } finally {
    await app.close();
  }
}
