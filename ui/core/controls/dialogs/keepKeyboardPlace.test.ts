/*
 * Takes the focus from a control, mostly by removing it, and checks where keepKeyboardPlace puts
 * it. The tests let 500 ms pass on a fake clock: with a look every 80 ms that is six looks, of
 * which the first notices a loss and the second acts on it. The listeners and the list of open
 * dialogs outlive a test.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { registerDialog } from './openDialogs';
import { keepKeyboardPlace } from './keepKeyboardPlace';

const row = (id: number, pill = 'New') =>
  `<p data-task="${id}"><button>Open ${id}</button><button>${pill} ${id}</button></p>`;
const press = (name: string) => {
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === name);
  // The focus must come first: its focusin records the place, and a key pressed with the focus on
  // the body doesn't switch from mouse to keyboard.
  button?.focus();
  button?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
};
const focused = () => document.activeElement?.textContent;

beforeAll(keepKeyboardPlace);
beforeEach(() => {
  // Comes before the pointerdown, which starts the interval that the tests then move on by hand.
  vi.useFakeTimers();
  // The mouse ends what the keys of the last test began.
  document.dispatchEvent(new Event('pointerdown'));
  document.body.innerHTML = `<div id="root"><main tabindex="-1"><section>${row(1)}${row(2)}${row(3)}</section></main></div>`;
});
afterEach(() => vi.useRealTimers());

// With row 2 gone, the steps lead from the section to child 1, now row 3, and there to button 1,
// "New 3". With row 3 gone, child 2 is missing, so the nearest row before it gives its first
// button. A redrawn row 2 is found by its data-task.
it.each([
  ['a row went', 'New 2', row(1) + row(3), 'New 3'],
  ['the last row went', 'New 3', row(1) + row(2), 'Open 2'],
  ['the row was drawn anew elsewhere', 'New 2', row(2, 'Done') + row(1) + row(3), 'Done 2'],
])('goes on by keyboard from what is there when %s', (_, name, rows, next) => {
  press(name);
  document.querySelector('section')!.innerHTML = rows;
  vi.advanceTimersByTime(500);
  expect(focused()).toBe(next);
});

it('leaves the focus to who moves it, waits for what is disabled, and goes to the top of another page', () => {
  press('New 2');
  const button = document.activeElement as HTMLButtonElement;
  button.blur();
  button.disabled = true;
  vi.advanceTimersByTime(500);
  expect(document.activeElement).toBe(document.body);
  button.disabled = false;
  vi.advanceTimersByTime(500);
  expect(focused()).toBe('New 2');

  // The control is still there and was not disabled meanwhile, so its lost focus is left alone.
  button.blur();
  vi.advanceTimersByTime(500);
  expect(document.activeElement).toBe(document.body);

  press('New 2');
  window.location.hash = '#/elsewhere';
  document.querySelector('section')!.innerHTML = row(9);
  vi.advanceTimersByTime(500);
  expect(document.activeElement).toBe(document.querySelector('main'));
});

it('lets Space remove nothing after a removal by mouse', () => {
  const button = document.querySelectorAll('button')[3]!;
  button.focus();
  button.dispatchEvent(new Event('pointerdown', { bubbles: true }));
  document.querySelector('section')!.innerHTML = row(1) + row(3);
  // Pressed before the page has found its place again.
  document.body.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', bubbles: true }));
  vi.advanceTimersByTime(500);
  expect(document.activeElement).toBe(document.querySelector('main'));
});

it('gives the focus back to an open dialog, however it was lost', () => {
  // The outer div keeps the box from being a direct child of the body, where the search for a
  // neighbour would stop.
  document.body.innerHTML =
    '<div><div tabindex="-1"><button>Keep</button><button>Remove</button></div></div>';
  const box = document.querySelector<HTMLElement>('[tabindex]')!;
  const close = registerDialog(box, 0, null);
  const [keep, remove] = [...box.querySelectorAll('button')];
  for (const kind of ['pointerdown', 'keydown']) {
    remove!.focus();
    remove!.dispatchEvent(new Event(kind, { bubbles: true }));
    remove!.remove();
    vi.advanceTimersByTime(500);
    expect(document.activeElement).toBe(kind === 'keydown' ? keep : box);
    box.append(remove!);
  }
  close();
});
