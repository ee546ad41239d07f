/*
 * Checks where a layer of 176 by 200 pixels lands beside its anchor in a window stubbed to 1000 by
 * 800. Each row gives the anchor's box, the options and the styles that must then stand on the
 * layer; sides it leaves out go unchecked.
 */
import { expect, it, vi } from 'vitest';
import { standBeside } from './standBeside';

const [width, height] = [176, 200];
const statusMenu = { tallest: 260, least: 120 };

// In the last rows of a table, 800 - 758 - 6 = 36 pixels are left below, fewer than the 200
// needed, and 734 above: `bottom` is 800 - 740 + 6 = 66.
it.each([
  ['below its anchor', { top: 100, bottom: 118, left: 20 }, { gap: 6 }, { top: 124, left: 20 }],
  ['above it in the last rows of a table', { top: 740, bottom: 758, left: 20 }, { gap: 6 }, { bottom: 66 }],
  [
    'above it as high as it may be',
    { top: 500, bottom: 700, left: 980 },
    statusMenu,
    { bottom: 304, maxHeight: 260 },
  ],
  [
    'below when there is no room at all',
    { top: 80, bottom: 700, left: 20 },
    statusMenu,
    { top: 704, maxHeight: 120 },
  ],
  ['whole at the right edge', { top: 100, bottom: 118, left: 980 }, {}, { left: 816 }],
  ['whole at the left edge', { top: 100, bottom: 118, left: 20 }, { align: 'end' as const }, { left: 8 }],
  [
    'with the middles in line',
    { top: 100, bottom: 118, left: 500 },
    { align: 'middle' as const },
    { left: 422 },
  ],
])('stands a layer %s', (_, box, place, expected) => {
  vi.stubGlobal('innerWidth', 1000);
  vi.stubGlobal('innerHeight', 800);
  const [layer, anchor] = [document.createElement('div'), document.createElement('button')];
  // Both are read-only in the DOM, so a plain assignment would not set them.
  Object.defineProperties(layer, { offsetWidth: { value: width }, scrollHeight: { value: height } });
  anchor.getBoundingClientRect = () => ({ ...box, right: box.left + 20 }) as DOMRect;
  standBeside(layer, anchor, place);
  expect(layer.style).toMatchObject(
    Object.fromEntries(Object.entries(expected).map(([side, at]) => [side, `${at}px`])),
  );
  vi.unstubAllGlobals();
});
