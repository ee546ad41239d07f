import { TriangleAlert } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { UserHeadShot } from '@/core/controls/display/UserHeadShot';
import { formatToDateString } from '@/core/format/dates';
import type { Attendance } from '@/core/types/attendance';
import type { LeaveRequest, PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import { attendanceDay } from '../attendance/attendanceRecords';
import type { MonthDay } from '../leaveDates';
import { mayFileFor, nameOf } from '../requests/leaveRules';
import { DayCell } from './DayCell';
import { markDay, type DatedLeave } from './dayMarks';

interface Props {
  member: TeamLeaveMember;
  days: readonly MonthDay[];
  leave: readonly DatedLeave[];
  holidays: ReadonlyMap<string, PublicHoliday>;
  /** Missing: could not be read. */
  records?: readonly Attendance[];
  onOpen: (leave: LeaveRequest) => void;
  onNew: (userId: number, day: string) => void;
}

/** One person's month. */
export const MemberRow = memo(function MemberRow({
  member,
  days,
  leave,
  holidays,
  records,
  onOpen,
  onNew,
}: Props) {
  const { t } = useTranslation();
  const name = nameOf(member);
  const today = formatToDateString(new Date());
  const attended = new Set(records?.map(attendanceDay));
  const isAllowed = mayFileFor(member);
  const cells = days.map((day) => {
    const holiday = holidays.get(day.day);
    const marks = markDay(day.day, leave, holiday, attended.has(day.day));
    return { day, ...marks, mayFile: isAllowed && !holiday };
  });
  const usable = cells.filter((cell) => cell.leave || cell.mayFile);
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
            <span className="leave-member-unread" title={t('attendance.fetchAttendanceDataErrorToast')}>
              <TriangleAlert
                size={14}
                role="img"
                aria-label={t('attendance.fetchAttendanceDataErrorToast')}
              />
            </span>
          )}
        </div>
      </th>
      {cells.map((cell) => (
        <DayCell
          key={cell.day.day}
          {...cell}
          isToday={cell.day.day === today}
          isStop={cell === stop}
          name={name}
          onOpen={onOpen}
          onNew={(day) => onNew(member.userId, day)}
        />
      ))}
    </tr>
  );
});
