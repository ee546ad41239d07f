/*
 * Checks that neighbouring rows with one message are joined into a range, and lone rows are listed
 * singly.
 */
import { expect, it } from 'vitest';
import { faultsByReason } from './faultsByReason';

it('names every row once, under its reason', () => {
  const faults = [3, 5, 6, 7, 9].map((row) => ({ row, message: 'No title.' }));
  expect(faultsByReason([...faults, { row: 10, message: 'No client.' }])).toEqual([
    'Rows 3, 5-7, 9: No title.',
    'Row 10: No client.',
  ]);
});
