import { expect, it, vi } from 'vitest';
import { toLocalIso } from './toLocalIso';

it.each([
  [0, '+00:00'],
  [210, '-03:30'],
  [-345, '+05:45'],
])('writes the offset of a zone %i minutes behind UTC', (behind, written) => {
  const time = new Date(2025, 0, 5, 9, 5, 0, 7);
  vi.spyOn(time, 'getTimezoneOffset').mockReturnValue(behind);
  expect(toLocalIso(time)).toBe(`2025-01-05T09:05:00.007${written}`);
});
