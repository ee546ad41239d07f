import { useEffect, useRef } from 'react';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { TeamLeaveMember } from '@/core/types/leave';
import { readTeamAttendance, type TeamAttendance } from '../attendance/attendanceRecords';
import type { MonthDay } from '@/core/rules/leaveDates';

/** The team's attendance in a month; read again with every new list of members. */
export function useMonthAttendance(
  days: readonly MonthDay[],
  members: readonly TeamLeaveMember[],
): { attendance: TeamAttendance | undefined; reload: () => Promise<unknown> } {
  const { data, reload } = useLatestRead(members.length ? days[0]?.day : null, () =>
    readTeamAttendance(members, days),
  );
  const readFor = useRef(members);
  useEffect(() => {
    const isFirst = readFor.current.length === 0;
    if (readFor.current === members) return;
    readFor.current = members;
    if (!isFirst && members.length) void reload();
  }, [members, reload]);
  return { attendance: data, reload };
}
