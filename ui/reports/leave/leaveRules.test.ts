/*
 * Checks the rules behind the leave calendar without drawing anything: counting days, who may do
 * what, the sums of year and month, the register and the marks of a day. Small builders give a
 * valid record, of which each test overrides just the fields it is about. Rights depend on who is
 * signed in, so a plain user with id 1 is signed in before each test and some tests change the
 * role midway.
 */
import { beforeEach, expect, it } from 'vitest';
import { setUserLoginData } from '@/core/session/loginStore';
import type { Attendance } from '@/core/types/attendance';
import { LeaveStatus, type LeaveRequest, type TeamLeaveMember } from '@/core/types/leave';
import { registerRows } from './attendance/registerSheet';
import { markDay, leaveByUser } from './grid/dayMarks';
import { daysOfMonth, getNumberOfDays } from '@/core/rules/leaveDates';
import { calculateMonthSummary, yearBalance } from './month/leaveFigures';
import { monthEntries } from './month/monthEntries';
import { mayCancel, mayFileFor, requestsToDecide } from './requests/leaveRules';

const signIn = (role: 'Admin' | 'Supervisor' | 'User', featureFlags: string[] = []) =>
  setUserLoginData({
    token: 't',
    refreshToken: 'r',
    userName: 'me',
    userId: 1,
    companyId: 2,
    role,
    featureFlags,
  });
beforeEach(() => signIn('User'));

/**
 * By default an approved request of user 1, the one signed in.
 */
const leave = (from: string, to: string, more: Partial<LeaveRequest> = {}): LeaveRequest => ({
  id: 5,
  companyId: 2,
  userId: 1,
  leaveTypeId: 1,
  fromDate: from,
  toDate: to,
  numberOfDays: 1,
  status: LeaveStatus.Approved,
  ...more,
});
const member = (userId: number, more: Partial<TeamLeaveMember> = {}): TeamLeaveMember => ({
  userId,
  userName: `user${userId}`,
  taken: 0,
  carryForwarded: 0,
  ...more,
});
/**
 * 03:30 UTC is 09:00 in the time zone that the tests expect.
 */
const present = (day: string, more: Partial<Attendance> = {}): Attendance => ({
  id: 1,
  userId: 1,
  checkInTime: `${day}T03:30:00Z`,
  ...more,
});
/**
 * Made from the 20th, yet it holds the whole month.
 */
const january = daysOfMonth(new Date(2025, 0, 20));
const holiday = (holidayDate: string) => ({ id: 1, holidayDate, reason: 'Pongal' });

// Both ends count, and each half day takes 0.5 off: 10 to 12 March is 3, with two halves 2, and a
// single day with both halves 0. An end before its start is not cut off at zero: 8 - 10 + 1 = -1.
// A missing date gives 0.
it.each([
  ['2025-03-10', '2025-03-12', false, false, 3],
  ['2025-03-10', '2025-03-12', true, true, 2],
  // Over a weekend and a holiday, and over a month's end.
  ['2025-01-24', '2025-01-27', false, false, 4],
  ['2024-02-28', '2024-03-01', false, false, 3],
  ['2025-03-10', '2025-03-10', true, false, 0.5],
  ['2025-03-10', '2025-03-10', true, true, 0],
  ['2025-03-10', '2025-03-08', false, false, -1],
  ['', '2025-03-08', false, false, 0],
])(
  'counts %s to %s (halves %s, %s) as %s days',
  (fromDate, toDate, isStartSecondHalf, isEndFirstHalf, days) => {
    expect(getNumberOfDays({ fromDate, toDate, isStartSecondHalf, isEndFirstHalf })).toBe(days);
  },
);

it('lets file, decide and cancel only who may', () => {
  const other = leave('2020-01-01', '2020-01-02', { userId: 2, status: LeaveStatus.Pending });
  // In the order file, decide, cancel, for a pending request of user 2 that lies in the past.
  const allowed = () => [mayFileFor(member(2)), requestsToDecide([other]).length > 0, mayCancel(other)];
  expect(allowed()).toEqual([false, false, false]);
  signIn('Supervisor', ['AllowSupervisorsToMarkLeave']);
  expect(allowed()).toEqual([true, false, false]);
  signIn('Admin');
  expect(allowed()).toEqual([true, false, true]);
  signIn('Admin', ['LMSAdminApprove']);
  expect(allowed()).toEqual([true, true, true]);
  // One's own request is not put up for decision, even for an admin who may decide on others.
  expect(requestsToDecide([{ ...other, userId: 1 }])).toEqual([]);

  signIn('User');
  // Being the lead is enough for a plain user to file and decide for that member.
  expect(mayFileFor(member(2, { leadUserId: 1 }))).toBe(true);
  expect(requestsToDecide([{ ...other, leadUserId: 1 }])).toHaveLength(1);
  expect(mayCancel({ ...other, userId: 1 })).toBe(false);
  // So far ahead that the leave is still to come whenever the test runs; the past one above could
  // not be cancelled.
  expect(mayCancel(leave('2999-01-01', '2999-01-02'))).toBe(true);
});

it('sums the year and the month up', () => {
  const approved = [
    leave('2025-01-09', '2025-01-13', { numberOfDays: 1.5 }),
    leave('2025-05-02', '2025-05-02', { leaveTypeId: 2 }),
  ];
  const types = [
    { id: 1, type: 'Casual', totalPerYear: 12 },
    { id: 2, type: 'Earned', totalPerYear: '6' },
  ];
  // Available is 12 + 6 + 2 carried forward = 20, with the "6" given as text counted as a number.
  // Taken is 1.5 + 1 = 2.5, which leaves 17.5.
  expect(yearBalance(2025, approved, types, member(1, { carryForwarded: 2 }))).toMatchObject({
    taken: 2.5,
    available: 20,
    remaining: 17.5,
    types: [{ taken: 1.5 }, { taken: 1 }],
  });
  // The last of these, the 18th, is a Saturday and must not count.
  const records = [15, 16, 17, 20, 21, 22, 23, 24, 27, 28, 18].map((day) => present(`2025-01-${day}`));
  // January 2025 has 23 weekdays, less the holiday 22. Attended are 10 weekdays with a record and
  // 3 weekdays of leave, the 9th, 10th and 13th, so 22 - 13 = 9 are absent.
  expect(
    calculateMonthSummary(new Date(2025, 0, 1), [holiday('2025-01-14T00:00:00')], approved, records),
  ).toEqual({
    totalWorkingDays: 22,
    attendedDays: 13,
    absentDays: 9,
  });
});

it('writes the register, with nobody absent whose days are unknown', () => {
  const full = present('2025-01-03', {
    checkOutTime: '2025-01-03T12:30:00',
    checkInLocation: 'Office',
    notes: '=1+1',
  });
  // Person 2 has no entry, which stands for attendance that could not be read.
  const attendance = new Map([[1, [present('2025-01-02'), full, present('2025-01-04')]]]);
  const people = [member(1, { fullName: 'Asha' }), member(2)];
  const values = (holidays?: ReturnType<typeof holiday>[]) =>
    registerRows(january, people, attendance, holidays)
      .slice(4)
      .map((row) => row.map((cell) => (typeof cell === 'object' ? cell?.value : cell)));
  const [asha = [], unread = []] = values([holiday('2025-01-14')]);
  // The 20 is 22 working days less the 2nd and 3rd. The 4th is a Saturday and shows H despite its
  // record. A check-out time without a zone is read as UTC, so 12:30 becomes 06:00 PM.
  expect(asha.slice(0, 7)).toEqual([
    'Asha',
    20,
    'A',
    'Time: 09:00 AM - Not checked out',
    'Time: 09:00 AM - 06:00 PM\nCheckIn: Office\nNotes: =1+1',
    'H',
    'H',
  ]);
  expect(unread.slice(0, 3)).toEqual(['user2', undefined, undefined]);
  // Eight weekend days and the holiday on the 14th, known even without attendance.
  expect(unread.filter((cell) => cell === 'H')).toHaveLength(9);
  // Any of these days may have been a holiday.
  expect(values(undefined).flat()).not.toContain('A');
});

it('marks each day of leave, whatever stands beside it', () => {
  const [approved, pending] = [
    leave('2025-01-10T00:00:00', '2025-01-13T00:00:00', { reason: 'Wedding' }),
    leave('2025-01-13', '2025-01-14', { status: LeaveStatus.Pending }),
  ];
  // The pending request comes first, yet the approved one has to win on the 13th, which both
  // cover. Status 4 is neither of the two and leaves its day unmarked.
  const mine = leaveByUser([pending, approved, leave('2025-01-15', '2025-01-15', { status: 4 })]).get(1)!;
  const mark = (day: string, isAttended = false) => markDay(day, mine, undefined, isAttended);
  expect(mark('2025-01-13', true)).toEqual({ look: 'is-attended', hint: 'Wedding', leave: approved });
  expect(mark('2025-01-14').look).toBe('is-requested');
  expect(mark('2025-01-15')).toEqual({ look: '', hint: undefined, leave: undefined });
  // A holiday's own text wins even when it is empty, so the reason of the leave does not show
  // through.
  expect(markDay('2025-01-13', mine, { ...holiday('2025-01-13'), reason: '' }, false).hint).toBeUndefined();

  const entries = monthEntries([holiday('2025-01-13')], [approved, leave('2025-01-05', '2025-01-04')], []);
  // The holiday comes first, then one entry for each day of leave from the 10th to the 13th; the
  // leave that ends before it starts gives none.
  expect(entries.map(({ date }) => (date as Date).getDate())).toEqual([13, 10, 11, 12, 13]);
});
