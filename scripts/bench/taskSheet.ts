/*
 * Measures a sheet in the running application, then a plain HTML table of the same rows, and
 * reports both side by side. A probe put into the page before its own scripts keeps the sheet's
 * reply and takes the times; the functions here start an action, read the probe and turn its times
 * into figures. Order matters: the reply must have come before a search can be judged, and the
 * plain table comes last because it wipes the application from the page.
 */
import { busyNote } from './busyNote';
import { SCALE } from './scale';
import type { Page } from 'playwright-core';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';
import { measureFirstDraw, middle } from './firstDraw';
import { SHEET_PROBE } from './sheetProbe';

interface Sheet {
  tab: string;
  /** How many tasks the sample needs for about 5,000 in the sheet's first period. */
  sampleTasks: number;
  /** Start of the ids in the sheet. */
  ids: string;
  titleFilter: string;
  /**
   * Runs after the first draw and the count of the reply, so it affects only what is measured
   * later.
   */
  prepare?: (page: Page) => Promise<void>;
}

const taskSheet: Sheet = {
  tab: 'tasksheet',
  sampleTasks: 9_800,
  ids: 'tsheet',
  titleFilter: 'Filter by Title',
};
const billingSheet: Sheet = {
  tab: 'taskbilling',
  sampleTasks: 17_000,
  ids: 'tbill',
  titleFilter: 'Filter by Task',
  // `expected` counts the finds in the whole reply, so rows hidden by a ticked box would keep the
  // sheet's count from agreeing.
  prepare: (page) => page.getByLabel('Billable only').uncheck(),
};

/** A key pressed just after a frame has begun is shown in the next one. */
const FRAME = 17;
/**
 * Lower case, because it is compared with texts turned into lower case. Each key makes the search
 * longer: a, au, aud and so on.
 */
const SEARCH = 'audit';

interface Figures {
  firstDraw: number;
  /** Length that 95 % of the frames don't exceed, and frames in a second, while scrolling. */
  frame: number;
  framesPerSecond: number;
  keyShown: number;
  searched: number;
}

/**
 * Milliseconds from the key press. The probe gives up on the rows after two seconds, and `result`
 * is then missing.
 */
interface KeyTimes {
  shown: number;
  result: number;
}

export async function measureScrolling(page: Page, box: string) {
  const frames = (await page.evaluate(`sheetProbe.scroll(document.querySelector('${box}'))`)) as number[];
  const mean = frames.reduce((sum, length) => sum + length, 0) / frames.length;
  // Relies on the probe handing the lengths over sorted, shortest first. Of 240 frames it takes
  // index 228, so 11 more are as long or longer.
  return { frame: frames[Math.floor(frames.length * 0.95)] ?? 0, framesPerSecond: 1000 / mean };
}

/** Types the search into the box several times and gives the slowest key: of each key the middle of its times counts. */
export async function measureKeys(page: Page, input: string, isFiltered: string): Promise<KeyTimes> {
  const rounds: KeyTimes[][] = [];
  while (rounds.length < 5) {
    // `keys` is a live array that the page goes on filling. The closing `undefined` keeps evaluate
    // from sending it back while it is still empty.
    await page.evaluate(
      `window.keys = sheetProbe.watchKeys(document.querySelector('${input}'), ${isFiltered}); undefined`,
    );
    // The long pause lets a key's rows appear before the next key changes the search that they are
    // compared with.
    await page.locator(input).pressSequentially(SEARCH, { delay: 400 });
    await page.waitForTimeout(300);
    rounds.push((await page.evaluate('window.keys')) as KeyTimes[]);
    // Without this, the listener of this round would still be at work in the next one.
    await page.evaluate('sheetProbe.endKeys()');
    await page.locator(input).fill('');
    await page.waitForTimeout(500);
  }
  // A single slow round doesn't count: 12, 14, 11, 40 and 13 ms give 13 for that key. A missing
  // time stands as Infinity, the slowest there can be, and isn't left out.
  const slowest = (what: keyof KeyTimes) =>
    Math.max(...[...SEARCH].map((_, key) => middle(rounds.map((round) => round[key]?.[what] ?? Infinity))));
  return { shown: slowest('shown'), result: slowest('result') };
}

/** Whether the sheet counts as many rows as hold what was typed; worked out before the first key. */
export const expected = (...fields: string[]) => `(() => {
  const textOf = (value) => Array.isArray(value) ? value.map(({ name }) => name).join(', ') : value;
  const texts = JSON.parse(sheetProbe.reply).map((task) =>
    ${JSON.stringify(fields)}.map((field) => textOf(task[field])).join(' ').toLowerCase());
  const found = new Map();
  for (let end = 1; end <= ${SEARCH.length}; end++) {
    const typed = '${SEARCH}'.slice(0, end);
    found.set(typed, texts.filter((text) => text.includes(typed)).length);
  }
  const count = document.querySelector('.sheet-count');
  return (typed) => () => (' ' + count.textContent).includes(' ' + found.get(typed) + ' ');
})()`;

/** The same rows as text in one table without any window, drawn in the place of the application. */
const PLAIN_TABLE = `(async () => {
  const tasks = JSON.parse(sheetProbe.reply);
  const cell = (text) => '<td>' + String(text ?? '').replace(/[&<]/g, (c) => '&#' + c.charCodeAt(0) + ';') + '</td>';
  const day = (date) => cell(date && new Date(date).toLocaleDateString('en', { day: '2-digit', month: 'short' }));
  const start = performance.now();
  document.body.innerHTML =
    '<input id="plain-search"><div id="plain" style="height:600px;overflow:auto"><table><tbody>' +
    tasks.map((task) =>
      '<tr><td><input type="checkbox"></td>' + cell(task.id) + cell(task.clientName) + cell(task.projectName) +
      cell(task.title) + cell((task.taskAssignees ?? []).map((a) => a.assigneeName).join(', ')) +
      day(task.startDate) + day(task.targetDate) + cell(task.status) + cell('Launch') + cell('Edit') + '</tr>').join('') +
    '</tbody></table></div>';
  const firstDraw = (await sheetProbe.drawn()) - start;
  const rows = [...document.querySelectorAll('#plain tr')].map((row, i) =>
    [row, (tasks[i].clientName + ' ' + tasks[i].projectName + ' ' + tasks[i].title).toLowerCase()]);
  document.querySelector('#plain-search').addEventListener('input', (event) => {
    for (const [row, text] of rows) row.hidden = !text.includes(event.target.value);
  });
  return firstDraw;
})()`;

const ratio = (plain: number, own: number) => `${(plain / own).toFixed(1)} times`;
const ms = (value: number) => `${value.toFixed(value < 100 ? 1 : 0)} ms`;

export const measureTaskSheet = () => measure(taskSheet);
export const measureBillingSheet = () => measure(billingSheet);

/** How quick a sheet is with 5,000 tasks, beside a plain table of the same rows. */
async function measure({ tab, sampleTasks, ids, titleFilter, prepare }: Sheet): Promise<string[]> {
  const app = await openApp({ tasks: sampleTasks * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    // Must come before the first page is loaded: the probe wraps `send` and watches for rows from
    // the start.
    await page.addInitScript(SHEET_PROBE);
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    // The first page is still on its way to its own first tab.
    await page.waitForURL(/tab=/);
    await page.goto(`${url}/#/board?tab=${tab}`);
    const firstDraw = await measureFirstDraw(page);
    await page.waitForLoadState('networkidle');
    // The probe holds only the latest sheet reply; this count, the expected finds and the plain
    // table all rest on it.
    const count = (await page.evaluate('JSON.parse(sheetProbe.reply).length')) as number;
    await prepare?.(page);

    const scrolling = await measureScrolling(page, '.sheet-scroller');
    await page.evaluate('void (document.querySelector(".sheet-scroller").scrollTop = 0)');
    // The expected number must stand between spaces in the sheet's count, so 12 isn't found in
    // 112.
    const search = await measureKeys(page, `#${ids}-search`, expected('clientName', 'projectName', 'title'));
    await page.getByRole('button', { name: titleFilter }).click();
    const filter = await measureKeys(page, `#${ids}-filter-title`, expected('title'));
    await page.keyboard.press('Escape');
    // Ticks the fourth box and counts the rows whose React properties are a new object afterwards.
    // It needs the application's rows, so it comes before the plain table.
    const redrawn = (await page.evaluate(
      `sheetProbe.redrawnBy(() => document.querySelectorAll('.sheet-row input')[3].click())`,
    )) as number;
    const own: Figures = { firstDraw, ...scrolling, keyShown: search.shown, searched: search.result };

    const plainDraw = (await page.evaluate(PLAIN_TABLE)) as number;
    const plainScrolling = await measureScrolling(page, '#plain');
    // The plain table hides its rows within the input event, so there is nothing more to wait for:
    // the condition is true at once, and `result` nearly equals `shown`.
    const plainKeys = await measureKeys(page, '#plain-search', '() => () => true');
    const plain: Figures = {
      firstDraw: plainDraw,
      ...plainScrolling,
      keyShown: plainKeys.shown,
      searched: plainKeys.result,
    };

    const note = busyNote();
    // Only the sheet is held to the limit, not the plain table: 120 ms against 100 gets the mark,
    // exactly 100 doesn't.
    const line = (name: string, figure: 'firstDraw' | 'frame' | 'keyShown' | 'searched', limit: number) =>
      `${name}: ${ms(own[figure])} (at most ${limit}), plain table ${ms(plain[figure])}, ${ratio(plain[figure], own[figure])} as long${own[figure] > limit ? '  TOO SLOW' : ''}`;
    return [
      `${count} tasks; the plain table holds the same rows as text, without a window${note && `. ${note}`}`,
      line('First draw after the data arrived', 'firstDraw', 100),
      `${line('Scrolling, 95th percentile of the frames', 'frame', 20)}; ${own.framesPerSecond.toFixed(0)} frames a second, plain ${plain.framesPerSecond.toFixed(0)}`,
      line('Search: key on the screen, slowest', 'keyShown', 2 * FRAME),
      line('Search: result on the screen, slowest', 'searched', 50),
      `Title filter: key ${ms(filter.shown)}, result ${ms(filter.result)} (at most 50)`,
      `Ticking a row draws ${redrawn} row${redrawn === 1 ? '' : 's'} anew`,
    ];
  } finally {
    await app.close();
  }
}
