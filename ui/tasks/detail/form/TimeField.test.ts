/*
 * Checks how typed hours and minutes become whole minutes: 1.33 hours are 79.8 minutes and round
 * to 80.
 */
import { expect, it } from 'vitest';
import { toMinutes } from './TimeField';

it.each([
  ['1', '30', 90],
  ['two', '15', 15],
  ['', '', undefined],
  ['0', '', 0],
  ['1.5', '0', 90],
  ['1.33', '0', 80],
])('takes %j hours and %j minutes for %s minutes', (hours, minutes, total) => {
  expect(toMinutes([hours, minutes])).toBe(total);
});
