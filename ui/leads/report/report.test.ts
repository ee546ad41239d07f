/*
 * Pins down the pure parts of the report: the preset ranges, the tile colours, the choice of
 * icons, and the columns and totals of the team table.
 */
import { expect, it, test } from 'vitest';
import type { LeadActivitySummary } from '@/core/types/lead';
import { buildPresetRange, type PresetKey } from './periods';
import { reportColumns, sumOf, teamTotals, withAlpha } from './reportFigures';
import { iconForStatus } from './tileIcons';

// The weeks cover a day in the middle, the Monday itself and the closing Sunday. Months count from
// 0 in `new Date(2025, 1, 10)`, so 1 is February.
test.each<[PresetKey, string, Date]>([
  ['week', 'Wed Feb 12 2025', new Date(2025, 1, 10)],
  ['week', 'Mon Feb 10 2025', new Date(2025, 1, 10)],
  ['week', 'Sun Feb 16 2025', new Date(2025, 1, 10)],
  ['quarter', 'Mon Feb 10 2025', new Date(2025, 0, 1)],
  ['year', 'Mon Feb 10 2025', new Date(2025, 0, 1)],
])('the %s of %s ends that day', (key, day, start) => {
  // An hour in the afternoon proves that the start moves back to midnight and the end forward to
  // the last millisecond. Both sides use local time, so the time zone of the machine doesn't
  // matter.
  const now = new Date(`${day} 15:00`);
  const range = buildPresetRange(key, [now, now], now);
  expect(range).toEqual([start, new Date(`${day} 23:59:59.999`)]);
});

// Short colours double their digits, so `a` becomes `aa`, 170. The hash may be missing, and a
// colour name comes back unchanged, without transparency.
test.each([
  ['#abc', 'rgba(170, 187, 204, 0.07)'],
  ['2563EB', 'rgba(37, 99, 235, 0.07)'],
  ['', 'rgba(107, 114, 128, 0.07)'],
  ['red', 'red'],
])('the colour "%s" behind a tile', (colour, shown) => expect(withAlpha(colour, 0.07)).toBe(shown));

// Capitals and outer spaces don't count, and a name that fits nothing gets the fallback.
test.each([
  ['Unpaid', 'won'],
  ['Lost after contact', 'lost'],
  ['Renewal', 'new'],
  [' Price QUOTE ', 'proposal'],
  ['Sleeping', 'fallback'],
])('the icon of "%s"', (name, icon) => expect(iconForStatus(name)).toBe(icon));

it('gives a column to a status that only one member reports, but counts only the teams below', () => {
  const count = (statusId: number, value: number) => ({ statusId, statusName: `S${statusId}`, count: value });
  const report: LeadActivitySummary = {
    statusCounts: [count(2, 9)],
    teams: [
      { teamId: 1, teamName: 'A', statusCounts: [count(1, 3)], users: [] },
      {
        teamId: 0,
        teamName: '',
        statusCounts: [count(1, 2)],
        users: [{ userId: 5, userName: 'Asha', statusCounts: [count(0, 7)] }],
      },
    ],
  };
  const columns = reportColumns(report);
  // The order follows where a status is first met: 2 in the report, 1 in the teams, 0 with the
  // member.
  expect(columns.map(({ statusId }) => statusId)).toEqual([2, 1, 0]);
  const totals = teamTotals(columns, report.teams);
  // Status 2 has 9 in the report but none in a team, so 0; status 1 has 3 + 2 = 5; the 7 of status
  // 0 belong to a member alone and are left out.
  expect(totals.map((total) => total.count)).toEqual([0, 5, 0]);
  expect(sumOf(totals)).toBe(5);
});
