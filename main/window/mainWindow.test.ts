/*
 * Runs tables of inputs through the window's size, the rule for addresses it may load itself and
 * the filter in front of the external opener.
 */
import { expect, it } from 'vitest';
import { TestPlatform } from '../platform/testPlatform';
import { mainWindowSize, openExternallyIfSafe, staysInMainWindow } from './mainWindow';

it.each([
  [1920, 1080, [1366, 860, 1024, 640]],
  [1280, 720, [1280, 720, 1024, 640]],
  [1000, 600, [1000, 600, 1000, 600]],
])('fits a work area of %s by %s', (width, height, size) => {
  // Object.values compares by position, so the returned object's keys must keep the order width,
  // height, minWidth, minHeight. For 1000 by 600 the minimum shrinks too: the smaller of 1024 and
  // 1000 is 1000.
  expect(Object.values(mainWindowSize({ width, height }))).toEqual(size);
});

it.each([
  ['https://ui.example/', 'https://ui.example/other?a#b', true],
  ['http://127.0.0.1:5180/', 'http://127.0.0.1:5180/x', true],
  ['http://127.0.0.1:5180/', 'http://127.0.0.1:5181/', false],
  ['https://ui.example/', 'http://ui.example/', false],
  ['file:///app/index.html', 'file:///tmp/saved.html', false],
  ['https://ui.example/', 'not an address', false],
])('from %s to %s stays: %s', (current, target, stays) => {
  expect(staysInMainWindow(current, target)).toBe(stays);
});

it('hands on the addresses of the web, of mail and of telephones only', () => {
  const platform = new TestPlatform();
  const safe = ['HTTPS://a.example', 'http://a.example', 'mailto:a@b.example', 'Tel:+91'];
  for (const address of [
    ...safe,
    'file:///etc/passwd',
    'javascript:alert(1)',
    'ftp://a.example',
    ' https://a.example',
  ]) {
    openExternallyIfSafe(platform, address);
  }
  // Addresses must arrive unchanged and in order, capitals included. The one with a leading space
  // is refused because the pattern is anchored at the start.
  expect(platform.opened).toEqual(safe);
});
