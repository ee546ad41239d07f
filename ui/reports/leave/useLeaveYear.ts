/*
 * Loads what the leave pages show for one year and offers it with its loading and error state.
 * Holidays, requests, team and attendance are keyed by the year, while the waiting requests have a
 * fixed key and cover three years around today. Each read stands alone, so one can fail while the
 * others are shown. After a change to a request, callers use readRequests or refreshData to bring
 * the lists up to date.
 */
import { useState } from 'react';
import {
  getLeaveRequests,
  getLeaveTypes,
  getPublicHolidays,
  getTeamLeaveRequest,
} from '@/core/api/leaveService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { getUserCompanyId, getUserId } from '@/core/session/loginStore';
import { LeaveStatus, type LeaveType, type TeamLeaveMember } from '@/core/types/leave';
import { readAttendance } from './attendance/attendanceRecords';
import { nameOf } from './requests/leaveRules';

const leaveTypeLookup: Lookup<LeaveType> = {
  key: 'leaveTypes',
  read: () => getLeaveTypes(getUserCompanyId()),
};

const sortKey = (member: TeamLeaveMember) => nameOf(member).toLowerCase();
const byName = (a: TeamLeaveMember, b: TeamLeaveMember) => sortKey(a).localeCompare(sortKey(b));
/**
 * A single shared array, so the empty state keeps the same identity between renders.
 */
const noMembers: TeamLeaveMember[] = [];

/** Leave, holidays, the team and the user's own attendance, of one year. What is not read yet, or failed, is missing. */
export function useLeaveYear(year: number) {
  const { list: leaveTypes } = useLookup(leaveTypeLookup, { always: true });
  const holidays = useLatestRead(year, async () => (await getPublicHolidays(getUserCompanyId(), year))?.data);
  const requests = useLatestRead(year, async () =>
    (await getLeaveRequests(getUserCompanyId(), year))?.data.filter(
      ({ status }) => status !== LeaveStatus.Cancelled,
    ),
  );
  // People ask in December for January: what waits is not the shown year's alone.
  const waiting = useLatestRead('waiting', async () => {
    // Taken from today, not from the shown year, so stepping to another year leaves this list as
    // it is.
    const now = new Date().getFullYear();
    const replies = await Promise.all(
      [now - 1, now, now + 1].map((one) => getLeaveRequests(getUserCompanyId(), one)),
    );
    // One missing reply discards the whole result, since a list with a year lacking would look
    // complete. The requests of the shown year then stand in for it if nothing was read before.
    if (!replies.every((reply) => reply)) return undefined;
    const pending = replies
      .flatMap((reply) => reply?.data ?? [])
      .filter(({ status }) => status === LeaveStatus.Pending);
    // A request that runs from December into January may come back for both years; keyed by id, it
    // is kept once.
    return [...new Map(pending.map((request) => [request.id, request])).values()];
  });
  const team = useLatestRead(year, async () => (await getTeamLeaveRequest(year))?.data.sort(byName));
  const attendance = useLatestRead(year, () => readAttendance(getUserId(), `${year}-01-01`, `${year}-12-31`));

  // The names stay while another year is read: hardly anybody comes or goes.
  const [lastTeam, setLastTeam] = useState(noMembers);
  // Sets state during rendering, which React allows for a component's own state. The comparison is
  // what ends it: on the next pass lastTeam is team.data, and without that test the render would
  // repeat without end.
  if (team.data && team.data !== lastTeam) setLastTeam(team.data);

  // Attendance is not among these, so its failure does not set failed; it shows only as missing
  // data.
  const reads = [holidays, requests, team, waiting];
  return {
    leaveTypes,
    holidays: holidays.data,
    requests: requests.data,
    attendance: attendance.data,
    members: team.data ?? lastTeam,
    isReading: [holidays, requests, team].some((read) => read.loading && !read.data),
    failed: reads.some(({ failed }) => failed),
    // Repeats just the reads that failed and leaves the data of the others in place.
    retry: () => reads.filter(({ failed }) => failed).forEach(({ reload }) => void reload()),
    waiting: waiting.data ?? requests.data,
    /** Gives the requests that still wait, if they could be read. */
    readRequests: async () => {
      // Both lists are read again side by side, but only the waiting ones are returned.
      const [still] = await Promise.all([waiting.reload(), requests.reload()]);
      return still;
    },
    // Holidays are left out, as a change to a leave request does not alter them.
    refreshData: async () => {
      await Promise.all([waiting, requests, team, attendance].map(({ reload }) => reload()));
    },
  };
}

export type LeaveYear = ReturnType<typeof useLeaveYear>;
