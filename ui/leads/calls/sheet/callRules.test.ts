/*
 * Checks the rules behind the call sheet without drawing it: days in UTC, column filters, search,
 * bands, counts and texts. The clock is held at one moment before each test, as the due marks and
 * dates depend on today. Leads are built by `row` from a minimal base, so each case names only the
 * fields it is about. Expected labels are the real translated texts, so changing a translation can
 * fail a test here.
 */
import i18next from 'i18next';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setUpTranslation } from '@/catalogue/translation';
import { addDays } from '@/core/format/calendarUnits';
import { formatLocalDateTime, formatUtcDate, utcToday } from '@/core/rules/callDays';
import type { LeadCallRow } from '@/core/rules/leadCall';
import { translateAction } from '../translateAction';
import { filterTest, hasAnyFilter } from '@/core/sheet/columns/columnFilter';
import { callColumns } from './callColumns';
import { callSearchTextOf, stateLanguageOf } from './callTexts';
import { callStats, nextActionToneOf } from './callStats';
import { searchRows } from '@/core/text/searchRows';
import { groupCallRows, type CallGroupMode } from './groupCallRows';

void setUpTranslation();
const { t } = i18next;

/**
 * The optional fields are left out on purpose of the base: `row()` has no phone, stage, owner or
 * assignment type, which is what the cases for missing values use.
 */
const row = (fields: Partial<LeadCallRow> = {}): LeadCallRow => ({
  leadId: 1,
  companyName: 'Annai Silks',
  tags: [],
  callStatus: 0,
  notPickedCount: 0,
  isActionDue: false,
  ...fields,
});
/**
 * The id is the length of the name, so 'A' is 1 and 'GST' is 3. Names of equal length share an id:
 * 'Retail' and 'Export' are both 6, yet the band test expects them apart.
 */
const tag = (name: string, colorCode = '#0d6efd') => ({ id: name.length, name, colorCode });

beforeEach(() => {
  vi.useFakeTimers();
  // Half past three at night in India, and still the day before in UTC.
  vi.setSystemTime('2026-12-21T22:00:00Z');
});
// Gives the real clock back, so the fixed time does not leak into other tests.
afterEach(() => vi.useRealTimers());

it('goes by days in UTC', () => {
  expect(utcToday()).toBe('2026-12-21');
  // The day before 1 March covers both a common year and a leap year.
  expect([addDays('2027-03-01', -1), addDays('2028-03-01', -1)]).toEqual(['2027-02-28', '2028-02-29']);
  // A time without a zone is read as UTC; read in UTC and shown in Indian time, 23:30 would
  // already be 5 January.
  expect(formatUtcDate('2026-01-04T23:30:00')).toBe('04 Jan 2026');
  expect([formatUtcDate(null), formatLocalDateTime('')]).toEqual(['', '']);
});

describe('filters', () => {
  it.each([
    [{ phone: ['+'] }, row({ mobile: '98' }), true],
    [{ phone: ['984 00'] }, row({ mobile: '+91-98400-11' }), true],
    [{ phone: ['984'] }, row(), false],
    [{ company: [' silks '] }, row(), true],
    [{ leadStatus: [2] }, row(), false],
    [{ source: [0] }, row(), false],
    [{ source: [0] }, row({ assignmentType: 0 }), true],
    [{ category: [3] }, row({ tags: [tag('A'), tag('GST')] }), true],
    [{ status: [0] }, row({ callStatus: 3 }), false],
  ])('%j', (filters, lead, passes) => {
    // Each case also has to count as an active filter, even '+', which holds no digits and lets
    // the row through.
    expect(filterTest(callColumns(false), filters)(lead)).toBe(passes);
    expect(hasAnyFilter(filters)).toBe(true);
  });
  it('searches what stands in the row', () => {
    // 'gst won' takes one word from a tag and one from the stage, so a search may span several
    // fields; a blank search finds everything.
    const lead = row({ contactPerson: 'Uma', statusName: 'Won', tags: [tag('GST')] });
    expect(
      ['uma', 'gst won', ' ', 'x'].map((text) => searchRows([lead], callSearchTextOf, text).length > 0),
    ).toEqual([true, true, true, false]);
  });
});

it.each<[CallGroupMode, string[]]>([
  ['category', ['Export 1', 'Retail 1', 'No category 1']],
  ['owner', ['anita 1', 'No owner 1', 'Ravi 1']],
  ['status', ['New 1', 'Not Picked 1', 'Call Back 1']],
  ['source', ['Allocated 2', 'Action Due 1']],
  ['none', [' 3']],
])('puts the rows into bands by %s', (mode, bands) => {
  // The first lead has two tags but lands in one band, Retail, the first of them. Leads without a
  // category come last, whereas 'No owner' is sorted among the names, ignoring case.
  const rows = [
    row({ tags: [tag('Retail'), tag('Export')], ownerUserName: 'Ravi', callStatus: 5, assignmentType: 1 }),
    row({ callStatus: 3 }),
    row({ tags: [tag('Export')], ownerUserName: 'anita', assignmentType: 0 }),
  ];
  // Label and size are joined into one text, so the order of the bands is checked too; without
  // grouping there is one band with an empty label.
  expect(groupCallRows(rows, mode, t).map(({ label, rows: own }) => `${label} ${own.length}`)).toEqual(bands);
});

it('counts the list and marks what is due', () => {
  const day = (date: string) => `${date}T09:00:00Z`;
  // Today is 21 December here. The fourth lead has a past date but the tone 'none', so its status
  // outweighs the date. Two leads have assignment type 2, yet `temporarilyAssigned` is 1. The next
  // follow-up is 20 December, so a day already past still counts.
  const rows = [
    row({ callStatus: 1, nextActionDate: day('2026-12-20'), isActionDue: true, assignmentType: 2 }),
    row({ callStatus: 5, nextActionDate: day('2026-12-21') }),
    row({ callStatus: 1, nextActionDate: day('2026-12-24') }),
    row({ callStatus: 3, nextActionDate: day('2026-12-20'), assignmentType: 2 }),
    row({ callStatus: 4, notPickedCount: 2 }),
    row({ callStatus: 2 }),
  ];
  expect(rows.map(nextActionToneOf)).toEqual(['overdue', 'today', 'normal', 'none', 'none', 'none']);
  expect(callStats(rows)).toEqual({
    actionDue: 1,
    new: 2,
    interested: 2,
    notInterested: 1,
    retried: 1,
    temporarilyAssigned: 1,
    nextFollowUp: '20 Dec 2026',
  });
});

it('shows texts as they are meant', () => {
  expect([
    stateLanguageOf(row({ state: 'Kerala', language: 'Tamil' })),
    stateLanguageOf(row({ language: 'Tamil' })),
  ]).toEqual(['Kerala [Tamil]', '[Tamil]']);
  expect(['Call: Note', 'Visit', null].map((action) => translateAction(action, t))).toEqual([
    'Note',
    'Visit',
    '',
  ]);
  // The owner column is the only difference between the two lists.
  expect([callColumns(false).length, callColumns(true).length]).toEqual([10, 11]);
});
