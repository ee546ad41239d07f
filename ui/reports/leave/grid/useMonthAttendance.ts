/*
 * Reads attendance in rounds, one for each pairing of month and member list. The effect asks for
 * members in sight who were not yet asked for in this round, and the answers gather in state, from
 * where recordsOf hands them out.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { MonthDay } from '@/core/rules/leaveDates';
import type { Attendance } from '@/core/types/attendance';
import type { TeamLeaveMember } from '@/core/types/leave';
import { readTeamAttendance } from '../attendance/attendanceRecords';

const none: Attendance[] = [];

/**
 * The attendance of a month, read for each member who comes into sight, and again with every new list of members.
 * Gives nothing for a member whose records could not be read.
 */
export function useMonthAttendance(
  days: readonly MonthDay[],
  members: readonly TeamLeaveMember[],
  inSight: readonly TeamLeaveMember[],
) {
  const [read, setRead] = useState({ days, records: new Map<number, Attendance[] | undefined>() });
  const round = useRef({ days, members, asked: new Set<number>() });

  const ask = useCallback(async (wanted: readonly TeamLeaveMember[]) => {
    const { current } = round;
    // Noted before waiting, so scrolling back and forth asks once. A member whose reading failed
    // stays noted and is read again only through readAgain or in a new round.
    wanted.forEach(({ userId }) => current.asked.add(userId));
    const found = await readTeamAttendance(wanted, current.days);
    // An answer for a round that has been replaced is dropped.
    if (round.current !== current) return;
    setRead((old) => {
      const records = new Map(old.days === current.days ? old.records : []);
      wanted.forEach(({ userId }) => records.set(userId, found.get(userId)));
      return { days: current.days, records };
    });
  }, []);

  useEffect(() => {
    if (round.current.days !== days || round.current.members !== members)
      round.current = { days, members, asked: new Set() };
    const missing = inSight.filter(({ userId }) => !round.current.asked.has(userId));
    if (missing.length) void ask(missing);
  }, [days, members, inSight, ask]);

  const records = read.days === days ? read.records : undefined;
  return {
    // Not answered yet gives an empty list, a failed reading undefined.
    recordsOf: (userId: number) => (records?.has(userId) ? records.get(userId) : none),
    readAgain: ask,
  };
}
