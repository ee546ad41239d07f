/*
 * Checks the clock text and the time offered for logging; 3570 seconds round up to 60 minutes, not
 * to 1 hour.
 */
import { expect, it } from 'vitest';
import { formatTime, timeToLog } from './timerMath';

it.each([
  [5, '00:00:05', 0, 1],
  [1500, '00:25:00', 0, 25],
  [3570, '00:59:30', 0, 60],
  [3600, '01:00:00', 1, 1],
  [3601, '01:00:01', 1, 1],
  [360_000, '100:00:00', 100, 1],
])('shows and offers %i seconds', (seconds, shown, hours, minutes) => {
  expect(formatTime(seconds)).toBe(shown);
  expect(timeToLog(seconds)).toEqual({ hours, minutes });
});
