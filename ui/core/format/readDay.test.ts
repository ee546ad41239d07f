/*
 * Checks how typed days are read, with a fixed `today` so that a year left out doesn't depend on
 * the clock.
 */
import { expect, it } from 'vitest';
import { readDay } from './readDay';

it.each([
  ['12/11/2026', '2026-11-12'],
  ['1.4.26', '2026-04-01'],
  ['5-3', '2026-03-05'],
  ['29 02 2028', '2028-02-29'],
  ['01042027', '2027-04-01'],
  ['2026-01-10', '2026-01-10'],
  ['31/02/2026', undefined],
  ['12/13/2026', undefined],
  ['12/11/0026', undefined],
  ['12', undefined],
  ['soon', undefined],
])('reads %s as %s', (text, day) => expect(readDay(text, new Date(2026, 6, 1))).toBe(day));

// Last, this and next year compete by distance in days: on 26 December 2026, 5 January 2027 is 10
// days off and wins. 29 February exists only in 2028 among the three.
it.each([
  ['31/12', '2027-01-01T02:00', '2026-12-31'],
  ['5/1', '2026-12-26T14:00', '2027-01-05'],
  ['31/3', '2027-04-01T11:00', '2027-03-31'],
  ['29/2', '2027-04-01T11:00', '2028-02-29'],
])('takes %s, typed at %s, for the nearest one', (text, now, day) =>
  expect(readDay(text, new Date(now))).toBe(day),
);
