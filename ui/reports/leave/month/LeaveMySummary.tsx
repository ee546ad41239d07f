/*
 * Sums up the signed-in user's leave in two cards, one for the year and one for the month of
 * currentDate. The user's approved requests are picked first, and both yearBalance and
 * calculateMonthSummary work from that one list. Missing lists are replaced by empty ones for the
 * arithmetic, and known then puts a dash where the resulting figure would rest on data that was
 * not read.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { monthLabel } from '@/core/calendar/monthLabel';
import { getUserId } from '@/core/session/loginStore';
import type { Attendance } from '@/core/types/attendance';
import type { LeaveRequest, LeaveType, PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import { approvedOf, calculateMonthSummary, yearBalance } from './leaveFigures';
import './LeaveMySummary.css';

interface Props {
  leaveTypes: readonly LeaveType[];
  teamMembers: readonly TeamLeaveMember[];
  /** These three are missing when they are not read: then nobody can say who was absent. */
  leaveRequests?: readonly LeaveRequest[];
  publicHolidays?: readonly PublicHoliday[];
  attendanceData?: readonly Attendance[];
  /** Lies in the month to sum up. */
  currentDate?: Date;
}

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <p className="leave-summary-line">
    {label} <strong>{children}</strong>
  </p>
);

/** The signed-in user's leave in the year and presence in a month. */
export function LeaveMySummary({
  leaveTypes,
  teamMembers,
  leaveRequests,
  publicHolidays,
  attendanceData,
  currentDate = new Date(),
}: Props) {
  const { t } = useTranslation();
  const userId = getUserId();
  // With no requests read this is an empty list, and the figures below come out as if no leave was
  // taken. They must pass through known before they are shown.
  const approved = approvedOf(userId, leaveRequests ?? []);
  // Undefined when the user has no row in the team; yearBalance then brings nothing forward.
  const member = teamMembers.find((row) => row.userId === userId);
  const year = yearBalance(currentDate.getFullYear(), approved, leaveTypes, member);
  const month = calculateMonthSummary(currentDate, publicHolidays ?? [], approved, attendanceData ?? []);
  // The month needs all three lists: without the holidays there would be too many working days,
  // and without attendance or leave too many absent ones. An empty array is truthy and so counts
  // as read, which lets a real zero be shown.
  const isRead = !!(leaveRequests && publicHolidays && attendanceData);
  // The month's figures use the default condition. The year's figures rest on the requests alone
  // and pass their own, so with only the attendance missing the year may show "3 / 14" while the
  // month shows "– / –".
  const known = (figure: number, isKnown = isRead) => (isKnown ? figure : '–');
  return (
    <aside className="leave-summary">
      <section className="card">
        <h3>
          {t('calenderView.summary')} {currentDate.getFullYear()}
        </h3>
        <p className="leave-summary-line">
          {t('calenderView.broughtForward')} <span>{year.broughtForward}</span>
        </p>
        {year.types.map(({ id, type, taken, allowed }) => (
          <p key={id} className="leave-summary-line">
            {type} : <span>{`${known(taken, !!leaveRequests)} / ${allowed}`}</span>
          </p>
        ))}
        <hr />
        <Line
          label={t('calenderView.totalLeave')}
        >{`${known(year.taken, !!leaveRequests)} / ${year.available}`}</Line>
        <Line label={t('calenderView.remaining')}>{known(year.remaining, !!leaveRequests)}</Line>
      </section>
      <section className="card">
        <h3>{t('calenderView.monthSummary')}</h3>
        <p className="leave-summary-month">{monthLabel(currentDate)}</p>
        <hr />
        <Line label={t('calenderView.workingDays')}>
          {`${known(month.attendedDays)} / ${known(month.totalWorkingDays)}`}
        </Line>
        <Line label={t('calenderView.absentDays')}>{known(month.absentDays)}</Line>
        <Line label={t('calenderView.leaveRequested')}>{known(approved.length, !!leaveRequests)}</Line>
      </section>
    </aside>
  );
}
