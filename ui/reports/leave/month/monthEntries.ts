/*
 * Turns holidays and leave requests into one flat list of calendar entries. A holiday gives a
 * single entry, while a pending or approved request gives one for each day that daysFromTo
 * returns; other statuses are dropped. The kind field tells the two shapes apart, so code that
 * reads the list must test it before using the leave fields.
 */
import type { CalendarEntry } from '@/core/calendar/calendarEntry';
import { toLocalDate } from '@/core/format/dates';
import { LeaveStatus, type LeaveRequest, type LeaveType, type PublicHoliday } from '@/core/types/leave';
import { daysFromTo } from '@/core/rules/leaveDates';
import { nameOf } from '../requests/leaveRules';

export const calendarColors = {
  publicHoliday: '#dc3545',
  leaveRequestPending: '#f5b5d8',
  leaveRequestApproved: '#e9198c',
} as const;

interface HolidayEntry extends CalendarEntry {
  kind: 'public-holiday';
}
interface LeaveEntry extends CalendarEntry, Pick<LeaveRequest, 'numberOfDays' | 'status' | 'user'> {
  kind: 'leave-request';
  /**
   * Undefined when the request's type is not in the list of leave types.
   */
  leaveType?: LeaveType;
}
export type MonthEntry = HolidayEntry | LeaveEntry;

/** The holidays, then each day of pending and approved leave. */
export function monthEntries(
  holidays: readonly PublicHoliday[],
  requests: readonly LeaveRequest[],
  leaveTypes: readonly LeaveType[],
): MonthEntry[] {
  // The "ph-" prefix keeps a holiday's id apart from a leave entry's, as both kinds come to be
  // React keys in the same list.
  const free = holidays.map(({ id, holidayDate, reason }): HolidayEntry => ({
    id: `ph-${id}`,
    kind: 'public-holiday',
    date: toLocalDate(holidayDate),
    title: reason || 'Public Holiday',
    color: calendarColors.publicHoliday,
  }));
  const leave = requests
    .filter(({ status }) => status === LeaveStatus.Pending || status === LeaveStatus.Approved)
    .flatMap(({ id, fromDate, toDate, status, numberOfDays, user, leaveTypeId }) => {
      const isPending = status === LeaveStatus.Pending;
      const leaveType = leaveTypes.find((type) => type.id === leaveTypeId);
      // The date is part of the id because the request's own id repeats on each of its days. The
      // numberOfDays is copied whole: each entry of a three-day request says 3, not 1.
      return daysFromTo(fromDate, toDate).map((date): LeaveEntry => ({
        id: `leave-${id}-${date.toISOString()}`,
        kind: 'leave-request',
        date,
        title: nameOf(user),
        color: isPending ? calendarColors.leaveRequestPending : calendarColors.leaveRequestApproved,
        numberOfDays,
        status,
        user,
        leaveType,
      }));
    });
  return [...free, ...leave];
}
