/*
 * Writes sample attendance and leave requests whose dates are counted from the present day in
 * India, so the sample stays current whenever it is made. Attendance goes in first, then the inner
 * add writes one leave request per call for the user at a given place in the list. Days are
 * handled as year-month-day texts, which compare in calendar order.
 */
import { LeaveStatus } from '@/core/types/leave';
import { DAY_MS } from '@/core/format/calendarUnits';
import { daysBetween, indianDay } from '../http/days';
import type { SampleWorld } from '../shared/sample/SampleWorld';

/**
 * The time is meant in India and stored in UTC: 09:00 becomes 03:30Z.
 */
const at = (day: string, time: string) => new Date(`${day}T${time}:00+05:30`).toISOString();
const two = (n: number) => String(n).padStart(2, '0');
const inDays = (days: number) => indianDay(Date.now() + days * DAY_MS);
/**
 * Reading the day as UTC midnight keeps the weekday independent of the machine's time zone.
 */
const weekdayOf = (day: string) => new Date(`${day}T00:00Z`).getUTCDay();

/** The next Friday that lies so many days ahead at the least. */
const fridayAfter = (days: number) => inDays(days + ((12 - weekdayOf(inDays(days))) % 7));

function addAttendance({ tables, random, users }: SampleWorld) {
  const january = `${inDays(0).slice(0, 4)}-01-`;
  // The filter keeps a day from being listed twice. On 20 February the last 45 days begin at 6
  // January, so the first list gives 1 to 5 January.
  const past = [
    ...Array.from({ length: 31 }, (_, i) => january + two(i + 1)).filter((day) => day < inDays(-45)),
    ...Array.from({ length: 45 }, (_, i) => inDays(i - 45)),
  ];
  for (const [i, user] of users.entries()) {
    for (const day of past) {
      if (weekdayOf(day) === 0 || random.chance(0.08)) continue;
      // Now and then somebody forgets to check out.
      const isOpen = i === 2 && day === inDays(-1);
      tables.attendance.add({
        userId: user.id,
        checkInTime: at(day, `09:${two(random.int(0, 40))}`),
        checkOutTime: isOpen ? null : at(day, `18:${two(random.int(0, 50))}`),
        checkInLocation: random.pick(['Office', 'Office', 'Client site', 'Home']),
        checkOutLocation: isOpen ? '' : 'Office',
        notes: random.chance(0.03) ? '=1+1 files of the audit, அலுவலகம்' : '',
      });
    }
  }
}

/** Attendance of the last weeks and of January, and leave in every state. */
export function addLeaveSample(world: SampleWorld) {
  const { tables, companyId, users } = world;
  addAttendance(world);
  const types = tables.leaveTypes.of(companyId);
  // A leave from Friday to this Monday spans a weekend and counts 4 days.
  const monday = (friday: string) => indianDay(Date.parse(friday) + 3 * DAY_MS);
  const add = (
    who: number,
    from: string,
    to: string,
    status: number,
    reason: string,
    half: { isStartSecondHalf?: boolean; isEndFirstHalf?: boolean } = {},
  ) => {
    const user = users[who];
    // A small company has no user at the higher places; their requests are skipped.
    if (!user) return;
    // The leave types take turns by the user's place, so the company needs at least one. Both end
    // days count, and a half day takes off 0.5: from 12 to 11 days ago with isEndFirstHalf makes
    // 1.5.
    tables.leaveRequests.add({
      companyId,
      userId: user.id,
      leadUserId: tables.employeeSettings.of(user.id)[0]?.leadUserId ?? null,
      leaveTypeId: types[who % types.length]!.id,
      fromDate: from,
      toDate: to,
      isStartSecondHalf: !!half.isStartSecondHalf,
      isEndFirstHalf: !!half.isEndFirstHalf,
      numberOfDays: daysBetween(from, to) + 1 - (half.isStartSecondHalf || half.isEndFirstHalf ? 0.5 : 0),
      reason,
      status,
    });
  };
  const { Pending, Approved, Rejected, Cancelled } = LeaveStatus;
  add(1, fridayAfter(3), monday(fridayAfter(3)), Approved, 'Wedding of my sister in Madurai');
  add(2, inDays(4), inDays(4), Pending, 'பொங்கல் பயணம்', { isStartSecondHalf: true });
  add(2, inDays(-12), inDays(-11), Approved, 'Fever', { isEndFirstHalf: true });
  add(2, inDays(9), inDays(10), Cancelled, 'Trip put off');
  add(4, fridayAfter(1), monday(fridayAfter(1)), Pending, 'Moving house');
  add(5, inDays(2), inDays(3), Rejected, 'Short trip');
  // This leave is running today, while the next two lie before the current year.
  add(6, inDays(-3), inDays(1), Approved, '');
  add(7, inDays(-370), inDays(-367), Approved, 'Family function');
  add(8, inDays(-380), inDays(-374), Approved, 'Travel');
}
