import { formatToDateString } from '@/core/format/dates';
import { rowsByKey } from '@/core/state/rowsByKey';
import { LeaveStatus, type LeaveRequest, type PublicHoliday } from '@/core/types/leave';

/** A request with its bare days, to be compared as text. */
export interface DatedLeave {
  request: LeaveRequest;
  from: string;
  to: string;
}

export function leaveByUser(requests: readonly LeaveRequest[]): Map<number, DatedLeave[]> {
  const leave = requests.map((request) => ({
    request,
    from: formatToDateString(request.fromDate),
    to: formatToDateString(request.toDate),
  }));
  return rowsByKey(
    leave.filter(({ from, to }) => from && to),
    ({ request }) => request.userId,
  );
}

/** The first holiday of each day. */
export function holidaysByDay(holidays: readonly PublicHoliday[]): Map<string, PublicHoliday> {
  const days = new Map<string, PublicHoliday>();
  for (const holiday of holidays) {
    const day = formatToDateString(holiday.holidayDate);
    if (day && !days.has(day)) days.set(day, holiday);
  }
  return days;
}

const leaveOnDay = (leave: readonly DatedLeave[], day: string, status: number) =>
  leave.find(({ request, from, to }) => request.status === status && from <= day && to >= day)?.request;

/** What the looks of a day stand for, in texts of the leave calendar. */
export const dayStates = {
  'is-holiday': 'publicHoliday',
  'is-on-leave': 'onLeave',
  'is-requested': 'leaveRequest',
  'is-attended': 'attendanceMarked',
} as const;
type DayLook = keyof typeof dayStates;

/** What stands on one person's day: its look, its hint and the leave to open. */
export function markDay(
  day: string,
  leave: readonly DatedLeave[],
  holiday: PublicHoliday | undefined,
  isAttended: boolean,
) {
  const approved = leaveOnDay(leave, day, LeaveStatus.Approved);
  const pending = leaveOnDay(leave, day, LeaveStatus.Pending);
  const look: DayLook | '' = isAttended
    ? 'is-attended'
    : approved
      ? 'is-on-leave'
      : pending
        ? 'is-requested'
        : holiday
          ? 'is-holiday'
          : '';
  const hint = holiday
    ? holiday.reason
    : approved?.reason || pending?.reason || (isAttended ? 'Attendance Marked' : '');
  return { look, hint: hint || undefined, leave: approved ?? pending };
}
