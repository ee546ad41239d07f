import { SCALE } from './scale';
import type { Page } from 'playwright-core';
import { sampleLogins, samplePassword } from '../../service/sample/sampleLogins';
import { openApp, signIn } from '../../tests/browser/openApp';

/** A bit more than half of the sample's tasks are open in the board's first period. */
const SAMPLE_TASKS = 9_800;

/**
 * Runs in the page. Gives the board's read a reply that the page already holds: the driver of the
 * browser keeps a copy of every reply from the network, which takes longer than drawing the board.
 * Notes how long the first card takes from there, the reading of the text included.
 */
const REPLAY_TASKS = `
  const { open, send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (method, url, ...rest) {
    this.isBoard = url.includes('tasks/board');
    return open.call(this, method, url, ...rest);
  };
  XMLHttpRequest.prototype.send = function (...args) {
    if (!this.isBoard) return send.apply(this, args);
    const response = this.responseType ? new TextEncoder().encode(window.reply).buffer : window.reply;
    const values = { status: 200, readyState: 4, response };
    if (!this.responseType) values.responseText = response;
    for (const [name, value] of Object.entries(values)) Object.defineProperty(this, name, { value });
    setTimeout(() => {
      const arrived = performance.now();
      const look = () => {
        if (!document.querySelector('[data-task-id]')) return requestAnimationFrame(look);
        const channel = new MessageChannel();
        channel.port1.onmessage = () => (window.firstDraw = performance.now() - arrived);
        channel.port2.postMessage(0);
      };
      requestAnimationFrame(look);
      this.onloadend();
    }, 300);
  };
`;

const RECORD_FRAMES = `
  window.frames60 = [];
  let last = performance.now();
  const next = () => {
    const now = performance.now();
    window.frames60.push(now - last);
    last = now;
    window.frameTimer = requestAnimationFrame(next);
  };
  window.frameTimer = requestAnimationFrame(next);
`;

/** Picks a card up and carries it over the columns for about two seconds; gives the time of each frame. */
async function carryCard(page: Page): Promise<number[]> {
  const card = await page.locator('[data-task-id]').first().boundingBox();
  if (!card) throw new Error('There is no card to carry.');
  const [x, y] = [card.x + 40, card.y + card.height - 12];
  await page.mouse.move(x, y);
  await page.evaluate(RECORD_FRAMES);
  await page.mouse.down();
  for (let step = 0; step < 200; step += 1) {
    await page.mouse.move(x + 450 - 450 * Math.cos(step / 16), y + 120 * Math.sin(step / 9));
    await page.waitForTimeout(8);
  }
  const frames = (await page.evaluate(
    'cancelAnimationFrame(window.frameTimer), window.frames60',
  )) as number[];
  await page.keyboard.press('Escape');
  await page.mouse.up();
  return frames;
}

/** The board with 5,000 tasks: its first drawing, and a card carried about. */
export async function measureBoard(): Promise<string[]> {
  const app = await openApp({ tasks: SAMPLE_TASKS * SCALE, uiDir: process.env.BENCH_UI });
  try {
    const { page, url } = app;
    await signIn(page, url, sampleLogins.admin.userName, samplePassword());
    await page.waitForLoadState('networkidle');
    const [read] = await Promise.all([
      page.waitForResponse((reply) => reply.url().includes('/tasks/board')),
      page.goto(`${url}/#/board?tab=taskboard`),
    ]);
    // Asked for once more: of so long a reply the driver keeps no copy.
    const { authorization = '' } = await read.request().allHeaders();
    const reply = await (await fetch(read.url(), { headers: { authorization } })).text();
    const draws: number[] = [];
    for (let run = 0; run < 5; run += 1) {
      await page.goto(`${url}/#/notifications`);
      await page.reload({ waitUntil: 'networkidle' });
      await page.evaluate((text) => void Object.assign(window, { reply: text }), reply);
      await page.evaluate(REPLAY_TASKS);
      await page.goto(`${url}/#/board?tab=taskboard`);
      await page.waitForFunction('window.firstDraw');
      draws.push((await page.evaluate('window.firstDraw')) as number);
    }
    await page.waitForLoadState('networkidle');
    const parse = (await page.evaluate(
      '(() => { const start = performance.now(); JSON.parse(window.reply); return performance.now() - start; })()',
    )) as number;
    const shown = await page.locator('.board-summary-counts').innerText();
    const frames = (await carryCard(page)).sort((a, b) => a - b);
    const at = (part: number) => (frames[Math.floor(frames.length * part)] ?? 0).toFixed(1);
    const average = frames.reduce((sum, frame) => sum + frame, 0) / frames.length;
    return [
      shown,
      `first draw after the data: ${draws.map((ms) => Math.round(ms)).join(', ')} ms (at most 150); reading the reply's text alone takes ${Math.round(parse)} ms`,
      `a card carried about: ${(1000 / average).toFixed(0)} frames a second, 95th percentile ${at(0.95)} ms, slowest ${at(0.999)} ms`,
    ];
  } finally {
    await app.close();
  }
}
