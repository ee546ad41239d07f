/*
 * Checks both outcomes in Indian time: 02:00 is still the previous day in UTC, so the start of the
 * day is written, while 14:00 is 08:30 UTC of the same day and is kept.
 */
import { expect, it } from 'vitest';
import { paidNow } from './paidNow';

it.each([
  ['2027-04-01T02:00', '2027-04-01T00:00:00.000Z'],
  ['2027-04-01T14:00', '2027-04-01T08:30:00.000Z'],
])('writes the day that has begun at %s', (now, text) => expect(paidNow(new Date(now))).toBe(text));
