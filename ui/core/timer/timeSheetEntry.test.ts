/*
 * Checks that typed hours and minutes, blank or negative ones too, add up to minutes, and that the
 * chosen day becomes midnight UTC.
 */
import { expect, it } from 'vitest';
import { emptyTimeSheet, timeSheetEntryOf } from './timeSheetEntry';

it.each([
  ['1', '75', 135],
  ['', '20', 20],
  [2, '-30', 90],
  [0, '7.5', 7.5],
])('logs %s hours and %s minutes as %s minutes of the chosen day', (hours, minutes, timeSpent) => {
  const form = { ...emptyTimeSheet(), hours, minutes, selectedDate: '2025-03-31' };
  expect(timeSheetEntryOf(form, 5)).toMatchObject({
    taskId: 5,
    timeSpent,
    startDateTime: '2025-03-31T00:00:00.000Z',
  });
});
