/*
 * Checks the end date worked out from a number of days and the state derived for a key.
 */
import { expect, it, test } from 'vitest';
import { expiryFromDays, stateOf } from './keyExpiry';

it('ends with the last day as the calendar on the wall has it', () => {
  expect(expiryFromDays(0)).toBeNull();
  // Date counts months from 0: 10 March plus 30 days is 9 April.
  expect(expiryFromDays(30, new Date(2026, 2, 10, 9))).toEqual(new Date(2026, 3, 9, 23, 59, 59, 999));
});

test.each([
  [false, '2020-01-01T00:00:00Z', 'revoked'],
  [true, '2020-01-01T00:00:00Z', 'expired'],
  [true, '2999-01-01T00:00:00Z', 'active'],
  [true, null, 'active'],
])('active %s, until %s: %s', (isActive, expiresOn, state) => {
  expect(stateOf({ isActive, expiresOn })).toBe(state);
});
