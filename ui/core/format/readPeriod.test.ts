/*
 * Checks how typed periods are read: two days come back in order, whichever was typed first, and a
 * single day is both ends. One impossible day, a third day or a stray word voids the whole text.
 */
import { expect, it } from 'vitest';
import { readPeriod } from './readPeriod';

it.each([
  ['10/12/2026 - 15/12/2026', '2026-12-10 2026-12-15'],
  ['15.12.2026-10.12.26', '2026-12-10 2026-12-15'],
  ['2026/4/1 to 2027-03-31', '2026-04-01 2027-03-31'],
  ['10-12-2026-15-12-2026', '2026-12-10 2026-12-15'],
  ['5/3/2026', '2026-03-05 2026-03-05'],
  ['31/02/2026 - 05/03/2026', undefined],
  ['1/1/2026 - 2/1/2026 - 3/1/2026', undefined],
  ['10/12/2026 - soon', undefined],
  ['', undefined],
])('reads %s as %s', (text, period) => expect(readPeriod(text)?.join(' ')).toBe(period));
