/*
 * Draws one member's row: name, picture and days taken in the head cell, then a cell for each day.
 * Every day is first worked out in full, from leave, holiday and attendance to look, hint and
 * action, because the one cell that the Tab key stops at can be chosen only when all actions are
 * known. The row is memoised, so the caller has to keep lists, maps and callbacks identical
 * between drawings to spare it the work.
 */
import { TriangleAlert } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { localDateFormat } from '@/core/format/dates';
import type { Attendance } from '@/core/types/attendance';
import type { LeaveRequest, PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import { attendanceDay } from '../attendance/attendanceRecords';
import type { MonthDay } from '@/core/rules/leaveDates';
import { mayFileFor, nameOf } from '../requests/leaveRules';
import { DayCell } from './DayCell';
import { dayStates, markDay, type DatedLeave } from './dayMarks';

interface Props {
  member: TeamLeaveMember;
  days: readonly MonthDay[];
  /** From Sunday. */
  daysOfWeek: readonly string[];
  leave: readonly DatedLeave[];
  /** "YYYY-MM-DD" */
  today: string;
  holidays: ReadonlyMap<string, PublicHoliday>;
  /** Missing: could not be read. */
  records?: readonly Attendance[];
  onReadAgain: (members: readonly TeamLeaveMember[]) => Promise<unknown>;
  onOpen: (leave: LeaveRequest) => void;
  onNew: (userId: number, day: string) => void;
}

/** One person's month. */
export const MemberRow = memo(function MemberRow({
  member,
  days,
  daysOfWeek,
  leave,
  today,
  holidays,
  records,
  onReadAgain,
  onOpen,
  onNew,
}: Props) {
  const { t } = useTranslation();
  const name = nameOf(member);
  const unreadText = `${t('attendance.fetchAttendanceDataErrorToast')}. ${t('records.tryAgain')}`;
  // Without records the set is empty, so no day is marked as attended; the warning button beside
  // the name tells that case from a month without attendance.
  const attended = new Set(records?.map(attendanceDay));
  const isAllowed = mayFileFor(member);
  const [newText, openText] = [t('leaveCalender.newLeave'), t('common.viewDetails')];
  const cells = days.map((day) => {
    const holiday = holidays.get(day.day);
    const marks = markDay(day.day, leave, holiday, attended.has(day.day));
    // Leave that is there can be opened by anyone who sees it, even on a holiday. A new request
    // needs the right to file and a day that is no holiday; otherwise the cell gets no button.
    const what = marks.leave ? openText : isAllowed && !holiday ? newText : undefined;
    const state = marks.look && t(`leaveCalender.${dayStates[marks.look]}`);
    // An empty look leaves no state, and filter drops it, so the label reads "New Leave: me,
    // 16/12/2025" without a trailing comma.
    const named = [name, localDateFormat(day.day), state].filter(Boolean).join(', ');
    return { day, ...marks, state, action: what && `${what}: ${named}` };
  });
  const usable = cells.filter(({ action }) => action);
  // Today if it can be pressed, else the first day that can; a row without buttons has no stop.
  const stop = usable.find(({ day }) => day.day === today) ?? usable[0];
  return (
    <tr>
      <th scope="row">
        <div className="leave-member">
          <span className="leave-member-picture">
            <UserHeadShot name={name} className="head-shot-30" />
            <span className="leave-member-taken">{member.taken}</span>
          </span>
          <span className="leave-member-name" title={name}>
            {name}
          </span>
          {!records && (
            <button
              type="button"
              className="plain-icon-button leave-member-unread"
              title={unreadText}
              aria-label={unreadText}
              onClick={() => void onReadAgain([member])}
            >
              <TriangleAlert size={14} aria-hidden />
            </button>
          )}
        </div>
      </th>
      {cells.map((cell) => (
        <DayCell
          key={cell.day.day}
          {...cell}
          weekday={daysOfWeek[cell.day.weekday]}
          isToday={cell.day.day === today}
          isStop={cell === stop}
          onPress={() => (cell.leave ? onOpen(cell.leave) : onNew(member.userId, cell.day.day))}
        />
      ))}
    </tr>
  );
});
