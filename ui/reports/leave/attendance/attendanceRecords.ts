import { getAttendance } from '@/core/api/attendanceService';
import { formatToDateString, toInstant } from '@/core/format/dates';
import type { Attendance } from '@/core/types/attendance';
import type { MonthDay } from '@/core/rules/leaveDates';

/** The day here on which work began; empty for a record that tells none. */
export const attendanceDay = ({ checkInTime }: Attendance): string =>
  formatToDateString(toInstant(checkInTime));

export const recordOnDay = (records: readonly Attendance[], day: string): Attendance | undefined =>
  records.find((record) => attendanceDay(record) === day);

/** A user's records from one day to another; nothing when they could not be read, which is not the same as none. */
export async function readAttendance(
  userId: number | undefined,
  from: string,
  to: string,
): Promise<Attendance[] | undefined> {
  const records = (await getAttendance(userId, from, to))?.data;
  return records?.filter((record) => record.userId === userId);
}

/** The records of each person; a person without an entry could not be read. */
export type TeamAttendance = ReadonlyMap<number, Attendance[]>;

export async function readTeamAttendance(
  members: readonly { userId: number }[],
  days: readonly MonthDay[],
): Promise<TeamAttendance> {
  const [from = '', to = ''] = [days[0]?.day, days.at(-1)?.day];
  const team = new Map<number, Attendance[]>();
  await Promise.all(
    members.map(async ({ userId }) => {
      const records = await readAttendance(userId, from, to).catch(() => undefined);
      if (records) team.set(userId, records);
    }),
  );
  return team;
}
