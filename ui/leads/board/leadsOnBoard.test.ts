/*
 * Runs the helpers of the leads board on one small set of five leads and compares what comes out.
 * Grouping and filtering share the users, statuses and leads at the top, so a change to one of
 * these moves the expected ids of several tests at once. Colours, export names and messages get
 * their input in place.
 */
import { describe, expect, it, test } from 'vitest';
import type { Lead } from '@/core/types/lead';
import { getActionStatusColorCode } from './getActionStatusColorCode';
import { groupLeads } from './groupLeads';
import { applyFilters, START_VALUES, type GroupBy } from './leadFilters';
import { exportName } from './LeadsExportToExcel';
import { resolveMessage } from './WhatsAppBulkModal';

const users = [
  { id: 7, userName: 'asha', fullName: 'Asha Rao' },
  { id: 8, userName: '2024' },
];
const statuses = [
  { id: 1, name: 'New', showInBoard: true },
  { id: 2, name: 'Won', showInBoard: true },
  { id: 3, name: 'Lost', showInBoard: false },
];
/**
 * Each lead brings a case: 2 has owner 0, 3 a status with showInBoard false, 4 an owner whom no
 * user matches, 5 an owner with a user name but no full name. Only lead 1 has an action day and a
 * date of update.
 */
const leads = [
  {
    id: 1,
    name: 'A',
    statusId: 2,
    ownerUserId: 7,
    actionDay: 'Today',
    lastUpdatedDate: '2026-03-04T18:20:00',
  },
  { id: 2, name: 'B', statusId: 1, ownerUserId: 0, tags: [{ id: 4 }] },
  { id: 3, name: 'C', statusId: 3, ownerUserId: 7 },
  { id: 4, name: 'D', statusId: 2, ownerUserId: 99, tags: [{ id: 5 }] },
  { id: 5, name: 'E', statusId: 2, ownerUserId: 8 },
] as Lead[];
const idsOf = (list: readonly Lead[]) => list.map(({ id }) => id);

test.each<[GroupBy, Record<string, number[]>]>([
  ['owner', { 'Asha Rao': [1], Unassigned: [2], 'User 99': [4], '2024': [5] }],
  ['status', { New: [2], Won: [1, 4, 5] }],
  ['actionDay', { Today: [1], 'No Action': [2, 4, 5] }],
])('groups by %s, without the leads whose status is not on the board', (groupBy, expected) => {
  const groups = groupLeads(leads, groupBy, statuses, users);
  // Comparing objects ignores the order of their keys, so this checks titles and members only.
  expect(Object.fromEntries(groups.map((group) => [group.title, idsOf(group.leads)]))).toEqual(expected);
});

it('keeps the order in which the owners come, also of names that look like numbers', () => {
  const titles = groupLeads(leads, 'owner', statuses, users).map(({ title }) => title);
  // An object would list the key 2024 first, since keys that are whole numbers come before the
  // others; only an array can show the real order.
  expect(titles).toEqual(['Asha Rao', 'Unassigned', 'User 99', '2024']);
});

describe('the filters', () => {
  const none = { values: START_VALUES, selectedTagIds: new Set<number>() };
  // Noon, so the period that ends on 4 March ends before lead 1's 18:20 of that day. The lead is
  // expected all the same: the last day counts as a whole.
  const day = (text: string) => new Date(`${text}T12:00`);
  it.each([
    ['all', none, [1, 2, 3, 4, 5]],
    ['one status and owner', { ...none, values: { ...START_VALUES, statusId: 2, ownerUserId: 7 } }, [1]],
    ['any of two tags', { ...none, selectedTagIds: new Set([4, 5]) }, [2, 4]],
    [
      'the last day of a period',
      { ...none, lastUpdated: [day('2026-03-01'), day('2026-03-04')] as [Date, Date] },
      [1],
    ],
    ['another period', { ...none, lastUpdated: [day('2026-03-06'), day('2026-03-09')] as [Date, Date] }, []],
  ])('leave %s', (_case, filters, expected) => expect(idsOf(applyFilters(leads, filters))).toEqual(expected));
});

// Months count from 0, so the clock stands at 4 March, 15:00. An action dated midnight of that day
// is hours past and still gets the middle colour: days decide, not times.
test.each([
  [undefined, '#6c757d'],
  ['2026-03-03T00:00:00', '#dc3545'],
  ['2026-03-04T00:00:00', '#ffc107'],
  ['2026-03-05T00:00:00', '#28a745'],
])('the colour of a next action on %s', (date, colour) =>
  expect(getActionStatusColorCode(date, new Date(2026, 2, 4, 15))).toBe(colour),
);

// In zones an hour or more ahead of UTC this moment already falls on 5 March, so a name built from
// the local date would fail there.
it('names exports after their group, by the calendar of UTC', () =>
  expect(exportName('Asha Rao', new Date('2026-03-04T23:00:00Z'))).toBe('Asha_Rao_Leads_2026-03-04.xlsx'));

it('writes a name into a message as it stands', () => {
  // As a plain replacement text, $& would put the matched placeholder back into the message. The
  // second placeholder shows that all are filled, the capital one that case matters.
  expect(resolveMessage('{{name}}, hi {{name}}! {{Name}}', { name: 'A $& B' })).toBe(
    'A $& B, hi A $& B! {{Name}}',
  );
});
