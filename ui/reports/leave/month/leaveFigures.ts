/*
 * Computes the figures of the leave summary without keeping any state. approvedOf narrows the
 * requests to one user's approved ones, and its result is meant as the input of both yearBalance
 * and calculateMonthSummary, which do not check user or status again. Days of the month are
 * compared as formatted text, not as Date objects.
 */
import { formatToDateString } from '@/core/format/dates';
import type { Attendance } from '@/core/types/attendance';
import {
  LeaveStatus,
  type LeaveRequest,
  type LeaveType,
  type PublicHoliday,
  type TeamLeaveMember,
} from '@/core/types/leave';
import { attendanceDay } from '../attendance/attendanceRecords';
import { daysInYear, daysOfMonth } from '@/core/rules/leaveDates';

export const approvedOf = (userId: number | undefined, requests: readonly LeaveRequest[]): LeaveRequest[] =>
  requests.filter((request) => request.userId === userId && request.status === LeaveStatus.Approved);

/**
 * Adds up what daysInYear gives for the year, not numberOfDays, which belongs to the request as a
 * whole.
 */
const sumDays = (requests: readonly LeaveRequest[], year: number) =>
  requests.reduce((sum, request) => sum + daysInYear(request, year), 0);

/** The user's balance of the year, from their approved requests. */
export function yearBalance(
  year: number,
  approved: readonly LeaveRequest[],
  leaveTypes: readonly LeaveType[],
  member: TeamLeaveMember | undefined,
) {
  // Zero without a team row as well as without a carried amount.
  const broughtForward = member?.carryForwarded || 0;
  const types = leaveTypes.map(({ id, type, totalPerYear }) => ({
    id,
    type,
    allowed: Number(totalPerYear) || 0,
    taken: sumDays(
      approved.filter(({ leaveTypeId }) => leaveTypeId === id),
      year,
    ),
  }));
  // The sum starts from the days brought forward: 2 carried, with types of 14 and 7 days, make 23
  // available.
  const available = types.reduce((sum, { allowed }) => sum + allowed, broughtForward);
  // Counted over all approved requests, so leave whose type is not in leaveTypes still lowers the
  // remaining days although no type's line shows it. The remainder may be negative.
  const taken = sumDays(approved, year);
  return { broughtForward, types, available, taken, remaining: available - taken };
}

/** Working days of the month against those with attendance or approved leave. */
export function calculateMonthSummary(
  month: Date,
  holidays: readonly PublicHoliday[],
  approved: readonly LeaveRequest[],
  records: readonly Attendance[],
) {
  // Text keys let the set match by value; two Date objects for the same day would not be equal.
  const free = new Set(holidays.map(({ holidayDate }) => formatToDateString(holidayDate)));
  const workingDays = daysOfMonth(month)
    .filter(({ day, isWeekend }) => !isWeekend && !free.has(day))
    .map(({ day }) => day);
  const attended = records.filter((record) => workingDays.includes(attendanceDay(record))).length;
  // Counts the working days within each request, both ends included, so leave from Friday to
  // Monday adds 2 if neither is a holiday, and days outside the month add nothing. Comparing text
  // this way needs a year-first format. A request without a usable start or end is passed over.
  const onLeave = approved.reduce((sum, { fromDate, toDate }) => {
    const [from, to] = [formatToDateString(fromDate), formatToDateString(toDate)];
    return from && to ? sum + workingDays.filter((day) => day >= from && day <= to).length : sum;
  }, 0);
  const attendedDays = attended + onLeave;
  const totalWorkingDays = workingDays.length;
  return { totalWorkingDays, attendedDays, absentDays: Math.max(0, totalWorkingDays - attendedDays) };
}
