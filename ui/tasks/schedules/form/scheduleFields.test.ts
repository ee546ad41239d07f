/*
 * Checks the pure helpers that turn form input into schedule fields: the estimate, the
 * comma-separated ticks, and the client rows that are kept or added.
 */
import { expect, it } from 'vitest';
import { changeTick, estimateOf, keepRows, withGroup } from './scheduleFields';

// Text without a leading number counts as 0 and fractions are cut off, so "1.9" hours make 60
// minutes. A total of 0 or less, as -60 for "-1" hours, gives undefined.
it.each([
  ['2', '', 120],
  ['2', '75', 195],
  ['', '0', undefined],
  ['1.9', '', 60],
  ['', 'abc', undefined],
  ['-1', '0', undefined],
])('takes "%s" hours and "%s" minutes for an estimate of %s', (hours, minutes, expected) =>
  expect(estimateOf([hours, minutes])).toBe(expected),
);

// The order is that of ticking, not of the calendar.
it('keeps ticks in their order, and the last one', () => {
  const march = changeTick(undefined, 'Mar', true);
  const both = changeTick(march, 'Jan', true);
  expect(both).toBe('Mar,Jan');
  const january = changeTick(both, 'Mar', false);
  expect(changeTick(january, 'Jan', false)).toBe('Jan');
  expect(changeTick(january, 'Mon', true)).toBe('Jan,Mon');
});

// Id 99 belongs to no client, so it adds no row.
it('keeps the rows of clients who stay, and adds of a group only who is missing', () => {
  const rows = [{ id: 7, clientId: 1, clientName: 'Asha' }];
  const chosen = [
    { value: 1, label: 'Asha' },
    { value: 2, label: 'Bala' },
  ];
  expect(keepRows(rows, chosen, 'clientId', 'clientName')).toEqual([
    rows[0],
    { clientId: 2, clientName: 'Bala' },
  ]);
  const clients = [
    { id: 2, name: 'Bala' },
    { id: 1, name: 'Asha' },
  ];
  expect(withGroup(rows, clients as never, [1, 2, 99])).toEqual([
    ...rows,
    { clientId: 2, clientName: 'Bala' },
  ]);
});
