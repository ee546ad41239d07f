/*
 * Times the call sheet in a running app and returns lines of text, with a mark beside a figure
 * over its limit. One signed-in page serves the steps in turn: its address and session go to a
 * second browser for the first draw, then it is itself scrolled, searched and clicked. The app is
 * closed even when a step fails.
 */
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';
import { measureFirstDraw } from './firstDraw';
import { SHEET_PROBE } from './sheetProbe';
import { expected, measureKeys, measureScrolling } from './taskSheet';

/**
 * The unrounded value is compared: 100.04 against 100 prints as 100.0 ms and is still marked,
 * while exactly 100 is not.
 */
const ms = (value: number, limit: number) =>
  `${value.toFixed(1)} ms (at most ${limit})${value > limit ? '  TOO SLOW' : ''}`;

/** How quick the call sheet is with 5,000 leads on it; its limits are those of the task sheet. */
export async function measureCallSheet(): Promise<string[]> {
  const app = await openApp({ tasks: 5_000, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    // An init script runs only in documents loaded after it is added, so it goes in before the
    // sign-in.
    await page.addInitScript(SHEET_PROBE);
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    // The first page is still on its way to its own first tab.
    await page.waitForURL(/tab=/);
    await page.goto(`${url}/#/lead-calls`);
    const firstDraw = await measureFirstDraw(page);
    await page.waitForLoadState('networkidle');
    const count = (await page.evaluate('JSON.parse(sheetProbe.reply).length')) as number;

    const { frame, framesPerSecond } = await measureScrolling(page, '.sheet-scroller');
    await page.evaluate('void (document.querySelector(".sheet-scroller").scrollTop = 0)');
    const fields = ['companyName', 'contactPerson', 'mobile', 'tags', 'statusName'];
    const search = await measureKeys(page, '#calls-search', expected(...fields));
    const pill = page.locator('.sheet-row .sheet-status').first();
    await pill.click();
    // The event has to bubble to reach a handler that sits on an ancestor of the option.
    const redrawn = (await page.evaluate(
      `sheetProbe.redrawnBy(() => document.querySelector('.sheet-status-option').dispatchEvent(new MouseEvent('mousedown', { bubbles: true })))`,
    )) as number;
    return [
      `${count} leads on one list`,
      `First draw after the data arrived: ${ms(firstDraw, 100)}`,
      `Scrolling, 95th percentile of the frames: ${ms(frame, 20)}; ${framesPerSecond.toFixed(0)} frames a second`,
      `Search: key on the screen, slowest: ${ms(search.shown, 34)}`,
      `Search: result on the screen, slowest: ${ms(search.result, 50)}`,
      `Recording an outcome draws ${redrawn} row${redrawn === 1 ? '' : 's'} anew`,
    ];
  } finally {
    await app.close();
  }
}
