/*
 * Shows one month of the whole team as a table that can be scrolled both ways, with the head, the
 * legend and the dialog for an opened request around it. The shown month decides the days, and
 * requests and holidays are sorted into maps that each row looks its own marks up in. Only the
 * rows in sight are drawn, and those same members are handed to the attendance hook, so scrolling
 * is what sets off further reading. A pressed day comes back either as a request to open here or
 * as a new one for the caller.
 */
import { useCallback, useLayoutEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { NextButton, PrevButton } from '@/core/calendar/MonthButtons';
import { monthLabel } from '@/core/calendar/monthLabel';
import { weekdayNames } from '@/core/calendar/weekdayNames';
import type { LeaveRequest, LeaveType, PublicHoliday, TeamLeaveMember } from '@/core/types/leave';
import { watchWindowSize } from '@/core/hooks/useIsNarrow';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { useToday } from '@/core/hooks/useToday';
import { isAdmin } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { AccessAttendanceDownload } from '../attendance/AttendanceDownload';
import { daysOfMonth } from '@/core/rules/leaveDates';
import { LeaveDetailsModal } from '../requests/LeaveDetailsModal';
import { mayCancel } from '../requests/leaveRules';
import { useShownMonth } from '../month/useShownMonth';
import { dayStates, holidaysByDay, leaveByUser } from './dayMarks';
import { GridActions, type GridActionsProps } from './GridActions';
import { MemberRow } from './MemberRow';
import { moveAlongDays } from './moveAlongDays';
import { useMonthAttendance } from './useMonthAttendance';
import './LeaveListView.css';

interface Props extends Omit<GridActionsProps, 'requestCount'> {
  /** Missing: not read. */
  publicHolidays?: readonly PublicHoliday[];
  leaveRequests?: readonly LeaveRequest[];
  leaveTypes: readonly LeaveType[];
  teamMembers: readonly TeamLeaveMember[];
  requestForApproval: readonly LeaveRequest[];
  /**
   * The grid passes true for mayFile, since a row offers a new request only where mayFileFor has
   * admitted the user.
   */
  onNewRequestClick: (userId: number, day: string, mayFile: boolean) => void;
  onCancelLeave: (id: number) => Promise<unknown>;
  onYearChange: (year: number) => void;
}

/**
 * One shared empty list: a fresh [] at each drawing would count as a changed prop and defeat
 * useMemo and the memoised rows.
 */
const none: never[] = [];

/** With the gap below. */
const ROW_HEIGHT = 44;

/** The team's month: a row for each person, a cell for each day. */
export function LeaveListView({
  publicHolidays,
  leaveRequests,
  leaveTypes,
  teamMembers,
  requestForApproval,
  onNewRequestClick,
  onCancelLeave,
  onYearChange,
  ...actions
}: Props) {
  const { t, i18n } = useTranslation();
  const [month, setMonth] = useShownMonth(onYearChange);
  // Holds the request itself and not its id, so the dialog goes on showing what was pressed even
  // when the list is read anew meanwhile.
  const [opened, setOpened] = useState<LeaveRequest>();
  // The array must stay the same one while the month does, because useMonthAttendance compares it
  // by identity and starts reading afresh for another.
  const days = useMemo(() => daysOfMonth(month), [month]);
  const language = i18n.resolvedLanguage;
  // In Indian scripts the first letters tell the days apart; more has no room.
  const daysOfWeek = useMemo(() => weekdayNames(language === 'en' ? 'short' : 'narrow'), [language]);
  // Sorted once per list, so a member's array keeps its identity and an unchanged row is not drawn
  // again. Requests without a first or last day are left out.
  const leave = useMemo(() => leaveByUser(leaveRequests ?? none), [leaveRequests]);
  const holidays = useMemo(() => holidaysByDay(publicHolidays ?? none), [publicHolidays]);
  const today = useToday();

  // In a window made larger there is room for more rows.
  const tallest = useSyncExternalStore(watchWindowSize, () => window.innerHeight);
  // Each row counts as ROW_HEIGHT pixels, so the style sheet has to keep the rows at that height
  // or the wrong members are taken to be in sight.
  const rows = useItemsInSight(teamMembers, ROW_HEIGHT, { tallest });
  const { recordsOf, readAgain } = useMonthAttendance(days, teamMembers, rows.visible);
  const box = useRef<HTMLDivElement>(null);
  // Before the members have come there is no cell of today to scroll to, so their arrival has to
  // run the effect below once more.
  const hasRows = teamMembers.length > 0;
  // Runs before the browser paints, so the table is not seen to jump. With today's cell at 900 and
  // a box 600 wide it scrolls to 900 - 300 = 600, which puts the cell's left edge in the middle. A
  // negative result is taken as 0 by the browser, and a month without today starts at its first
  // day.
  useLayoutEffect(() => {
    // Where the month is wider than the window, today is what people look for.
    const cell = box.current?.querySelector<HTMLElement>('.is-today');
    if (box.current) box.current.scrollLeft = cell ? cell.offsetLeft - box.current.clientWidth / 2 : 0;
  }, [days, hasRows]);

  // Date carries the month over into the year: from December, 11 + 1 = 12 becomes January of the
  // next year. The fixed day 1 keeps a 31st from spilling into the month after.
  const step = (months: number) => setMonth(new Date(month.getFullYear(), month.getMonth() + months, 1));
  // Kept stable for the memoised rows, as long as the caller's callback is stable too.
  const openNew = useCallback(
    (userId: number, day: string) => onNewRequestClick(userId, day, true),
    [onNewRequestClick],
  );

  // The legend is made from dayStates, where the rows also find the texts for their looks, so both
  // stay in step. The empty rows above and below take the height of the members left out, which
  // keeps the scroll bar true.
  return (
    <section className="card leave-view">
      <header className="leave-head">
        <div className="leave-title">
          <h2>{t('holiday.calendar')}</h2>
          <p>{t('holiday.description')}</p>
        </div>
        <div className="leave-month">
          <PrevButton onClick={() => step(-1)} />
          <h3 aria-live="polite">{monthLabel(month)}</h3>
          <NextButton onClick={() => step(1)} />
        </div>
        <div className="leave-actions">
          <GridActions {...actions} requestCount={requestForApproval.length} />
          <AccessAttendanceDownload
            featureCode={features.LeaveCalendar}
            permission={[permissions.view]}
            hasLegacyPermission={isAdmin()}
            currentDate={month}
            teamMembers={teamMembers}
            publicHolidays={publicHolidays}
          />
        </div>
      </header>
      <ul className="leave-legend">
        {Object.entries(dayStates).map(([look, key]) => (
          <li key={key} className={look}>
            {t(`leaveCalender.${key}`)}
          </li>
        ))}
      </ul>
      <div className="leave-grid-box" ref={box} onScroll={rows.onScroll}>
        <table className="leave-grid" aria-label={monthLabel(month)} onKeyDown={moveAlongDays}>
          <colgroup>
            <col className="leave-grid-names" />
            <col span={days.length} />
          </colgroup>
          <tbody>
            <tr style={{ height: rows.above }} />
            {rows.visible.map((member) => (
              <MemberRow
                key={member.userId}
                member={member}
                days={days}
                daysOfWeek={daysOfWeek}
                leave={leave.get(member.userId) ?? none}
                today={today}
                holidays={holidays}
                records={recordsOf(member.userId)}
                onReadAgain={readAgain}
                onOpen={setOpened}
                onNew={openNew}
              />
            ))}
            <tr style={{ height: rows.below }} />
          </tbody>
        </table>
      </div>
      {opened && (
        <LeaveDetailsModal
          leave={opened}
          leaveTypes={leaveTypes}
          teamMembers={teamMembers}
          canCancel={mayCancel(opened)}
          onClose={() => setOpened(undefined)}
          onCancelLeave={async () => {
            // A request without an id is not sent anywhere; the dialog just closes.
            if (opened.id) await onCancelLeave(opened.id);
            // Reached only once the cancelling is through: if it rejects, the dialog stays open.
            setOpened(undefined);
          }}
        />
      )}
    </section>
  );
}
