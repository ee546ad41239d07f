import type { Locator, Page } from 'playwright-core';

export interface Measured {
  name: string;
  ms: number;
}

/** Runs in the page: notes for each press of the user how long the next frame took to be drawn. */
const RECORDER = `
  window.frameTimes = [];
  for (const type of ['mousedown', 'keydown'])
    addEventListener(type, () => {
      const start = performance.now();
      requestAnimationFrame(() => {
        const channel = new MessageChannel();
        channel.port1.onmessage = () => window.frameTimes.push(performance.now() - start);
        channel.port2.postMessage(0);
      });
    }, true);
`;

const SELECTS = { DropdownV2: '#client', SheetSelect: '#gallery-sheet-select' };
const SEARCH = 'kaveri traders 12';

/**
 * Opens a select, types into it and moves in its list; gives the slowest frame of each.
 * The page must show selects over 5,000 choices, as the gallery does.
 */
export async function measureSelects(page: Page): Promise<Measured[]> {
  await page.evaluate(RECORDER);
  const results: Measured[] = [];
  for (const [name, selector] of Object.entries(SELECTS)) {
    const input = page.locator(selector);
    await input.scrollIntoViewIfNeeded();
    const steps: [string, (field: Locator) => Promise<void>][] = [
      ['open', (field) => field.click()],
      ['type', (field) => field.pressSequentially(SEARCH, { delay: 60 })],
      ['clear search', (field) => pressOften(field, 'Backspace', SEARCH.length)],
      ['arrow down', (field) => pressOften(field, 'ArrowDown', 30)],
    ];
    for (const [step, act] of steps) {
      await page.evaluate('window.frameTimes.length = 0');
      await act(input);
      await page.waitForTimeout(150);
      const times = (await page.evaluate('window.frameTimes')) as number[];
      results.push({ name: `${name}, 5,000 choices: ${step}`, ms: Math.round(Math.max(...times)) });
    }
    await input.press('Escape');
  }
  return results;
}

async function pressOften(field: Locator, key: string, times: number): Promise<void> {
  for (let i = 0; i < times; i++) await field.press(key, { delay: 20 });
}
