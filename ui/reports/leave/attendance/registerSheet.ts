/*
 * Builds the rows of the attendance register: a short legend, a header, and one line per member
 * with a total and a cell for each day. A day is settled in a fixed order, first as free, then by
 * its record, and last as absent or unknown. The total is counted from the finished cells, so it
 * cannot differ from what the line shows.
 */
import type { StyledCell } from '@/core/files/saveWorkbook';
import type { WorkbookCell } from '@/core/files/workbookCell';
import { formatToDateString, formatToLocalTimeString } from '@/core/format/dates';
import type { Attendance } from '@/core/types/attendance';
import type { PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import type { MonthDay } from '@/core/rules/leaveDates';
import { nameOf } from '../requests/leaveRules';
import { recordOnDay, type TeamAttendance } from './attendanceRecords';

/**
 * Also the mark by which cells are coloured and counted. A described record cannot be mistaken for
 * it, since its text begins with "Time: ".
 */
const ABSENT = 'A';
const HOLIDAY = 'H';

/**
 * Puts each detail on its own line and drops empty ones, so a record with only times and a note
 * gives two lines.
 */
function describe(record: Attendance): string {
  const { checkInTime, checkOutTime, checkInLocation, checkOutLocation, notes } = record;
  const until = checkOutTime ? formatToLocalTimeString(checkOutTime) : 'Not checked out';
  return [
    `Time: ${formatToLocalTimeString(checkInTime)} - ${until}`,
    checkInLocation && `CheckIn: ${checkInLocation}`,
    checkOutLocation && `CheckOut: ${checkOutLocation}`,
    notes && `Notes: ${notes}`,
  ]
    .filter(Boolean)
    .join('\n');
}

/**
 * Wrapping lets the line breaks from describe show within the cell.
 */
const dayCell = (value: string | undefined): StyledCell => ({
  value,
  wrap: true,
  alignVertical: 'top',
  ...(value === ABSENT && { backgroundColor: '#FF0000' }),
});

/**
 * The month's register, which pay is worked out from: nobody is absent whose attendance could not be read, and
 * without the holidays no day is.
 */
export function registerRows(
  days: readonly MonthDay[],
  members: readonly TeamLeaveMember[],
  attendance: TeamAttendance,
  holidays: readonly PublicHoliday[] | undefined,
): (WorkbookCell | StyledCell)[][] {
  // Unread holidays give an empty set, so weekends are still marked while other days without a
  // record stay blank.
  const free = new Set(holidays?.map(({ holidayDate }) => formatToDateString(holidayDate)));
  const lines = members.map((member) => {
    const records = attendance.get(member.userId);
    const isRead = records !== undefined && holidays !== undefined;
    const cells = days.map(({ day, isWeekend }) => {
      // Comes before the record, so work on a free day shows as "H" and not with its times.
      if (isWeekend || free.has(day)) return HOLIDAY;
      const record = recordOnDay(records ?? [], day);
      return record ? describe(record) : isRead ? ABSENT : undefined;
    });
    // A blank total means unknown, whereas 0 means the member was read and missed no day.
    const absent = isRead ? cells.filter((cell) => cell === ABSENT).length : undefined;
    return [nameOf(member), absent, ...cells.map(dayCell)];
  });
  // The header must keep the order of the lines above: name, total, then the days.
  return [
    ['Note:'],
    ['A-Absent', 'H = Holiday'],
    [],
    ['Employee Name', 'Total Absent', ...days.map(({ number }) => String(number))],
    ...lines,
  ];
}
