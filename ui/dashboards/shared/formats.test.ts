/*
 * Pins the dashboards' texts by example, above all for null, zero and the singular.
 */
import { expect, it } from 'vitest';
import { firstInitials as initials } from '@/core/format/names';
import { daysRemainingLabel, fmtDateTime, fmtMinutes } from './formats';

it('writes what the dashboards show', () => {
  expect([initials('anita  deshpande rao'), initials('thomas'), initials(null)]).toEqual(['AD', 'T', '']);
  expect([0, 59, 60, 1500, null].map(fmtMinutes)).toEqual(['—', '00:59', '01:00', '25:00', '—']);
  expect([-4, -1, 0, 1, 2, null].map(daysRemainingLabel)).toEqual([
    '4 days overdue',
    '1 day overdue',
    'Due today',
    'in 1 day',
    'in 2 days',
    '',
  ]);
  // A bare date counts as midnight UTC. The expected times lie 5:30 ahead of UTC, so the run needs
  // that local time zone.
  expect(['2025-03-14', '2025-03-14T04:00:00', null].map(fmtDateTime)).toEqual([
    '14 Mar 2025, 05:30',
    '14 Mar 2025, 09:30',
    '—',
  ]);
});
