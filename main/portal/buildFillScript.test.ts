// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { buildFillScript } from './buildFillScript';

const field = (selector: string) => document.querySelector<HTMLInputElement>(selector)!;
/**
 * An indirect `eval` runs the text in the global scope, as a page would, and gives back the
 * promise of the script's own function.
 */
const fill = (name = 'u', password = 'p', autoSubmit = true) =>
  (0, eval)(buildFillScript(name, password, autoSubmit)) as Promise<boolean>;
const type = (text: string) => {
  field('[name=captcha]').value = text;
  field('[name=captcha]').dispatchEvent(new Event('input', { bubbles: true }));
};

let pressed: number;
/**
 * Still adds the listeners, but records them, so that `afterEach` can take them off. The document
 * outlives each test, and a listener left on it would press the button in later ones.
 */
const listen = vi.spyOn(document, 'addEventListener');

beforeEach(() => {
  vi.useFakeTimers();
  // Each test is a new document of the portal, whose flags are gone.
  Object.assign(window, { __vnCaptchaWatch: undefined, __vnAutoSubmit: undefined });
  // An observer left on the old body sees nothing of the new one.
  document.documentElement.replaceChild(document.createElement('body'), document.body);
  document.body.innerHTML = `<form id="loginform"><input id="username"><input id="user_pass">
    <input name="captcha"><button type="submit">Login</button></form>`;
  // This document has no layout.
  Element.prototype.getClientRects = () => [{}] as unknown as DOMRectList;
  pressed = 0;
  document.querySelector('button')!.addEventListener('click', (event) => {
    event.preventDefault();
    pressed++;
  });
});
afterEach(() => {
  vi.useRealTimers();
  for (const [type, listener, options] of listen.mock.calls)
    document.removeEventListener(type, listener, options);
  listen.mockClear();
});

it('fills any characters exactly as saved, and tells the page', async () => {
  const seen: string[] = [];
  field('#username').addEventListener('input', () => seen.push('input'));
  field('#username').addEventListener('change', () => seen.push('change'));
  // Quotes, a backslash, line separators, a closing tag and a template placeholder: each could end
  // or change a script that took the text in unquoted.
  const odd = `a"b'c\\d\n\u2028</script>\${x}`;
  expect(await fill('u"\\', odd)).toBe(true);
  // A line of text can't hold a line break.
  expect([field('#username').value, field('#user_pass').value]).toEqual(['u"\\', odd.replace('\n', '')]);
  expect(seen).toEqual(['input', 'change']);
  expect(document.activeElement).toBe(field('[name=captcha]'));
});

it('waits for fields that come late, and gives up after ten seconds', async () => {
  const form = document.querySelector('form')!;
  form.remove();
  const late = fill();
  // The try at 3000 ms still finds no form; the next, at 3200 ms, does.
  await vi.advanceTimersByTimeAsync(3000);
  document.body.append(form);
  await vi.advanceTimersByTimeAsync(200);
  expect(await late).toBe(true);
  form.remove();
  const never = fill();
  // Fifty tries have 49 pauses of 200 ms between them, so the last comes at 9800 ms.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await never).toBe(false);
});

it('presses Login once for each complete CAPTCHA', async () => {
  await fill();
  // A second fill in the same document must not add a second listener, or each CAPTCHA would press
  // twice.
  await fill();
  // Five characters are too few, the sixth presses, and the longer values press nothing more, as
  // the value never fell below six.
  for (const text of ['12345', '123456', ' 123456', '1234567']) type(text);
  expect(pressed).toBe(1);
  // Trimmed to five characters, this arms the button again.
  type('12345 ');
  type('123458');
  expect(pressed).toBe(2);
  // The field's own limit goes before the usual six.
  field('[name=captcha]').maxLength = 4;
  type('123');
  type('1234');
  expect(pressed).toBe(3);
});

it('presses nothing while the choice is off, and at the next typing once it is on', async () => {
  await fill('u', 'p', false);
  type('123456');
  expect(pressed).toBe(0);
  Object.assign(window, { __vnAutoSubmit: true });
  expect(pressed).toBe(0);
  // No shorter value is needed first: while the choice was off, nothing was pressed and the button
  // stayed armed.
  type('123457');
  expect(pressed).toBe(1);
});
