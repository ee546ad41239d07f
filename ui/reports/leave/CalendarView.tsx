/*
 * Shows one month of the firm's calendar beside the user's own figures, with a header of buttons
 * that call back to the owner. The shown month lives here and feeds both the calendar and the
 * summary, so the two stay on the same month. The year's data comes from outside, and the month
 * hook gets the callback that asks the owner for another year.
 */
import { useTranslation } from 'react-i18next';
import { AccessLink } from '@/core/access/accessElements';
import { Button } from '@/core/controls/buttons/Button';
import { appRoutes } from '@/core/tables/appRoutes';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { LeaveCalendar } from './month/LeaveCalendar';
import { LeaveMySummary } from './month/LeaveMySummary';
import type { LeaveYear } from './useLeaveYear';
import { useShownMonth } from './month/useShownMonth';
import './CalendarView.css';

interface Props {
  year: LeaveYear;
  currentYear: number;
  /**
   * Counts the requests still to be decided; at 0 the button that leads to them is left out.
   */
  requestCount: number;
  /** Whether the settings admit the user. */
  maySetUp: boolean;
  onLeaveRequest: () => void;
  onTeamView: () => void;
  onRequestClick: () => void;
  onYearChange: (year: number) => void;
}

/**
 * One array serves both fallbacks below, so a list that is not read yet keeps the same identity
 * from render to render; a literal [] in its place would look like changed data each time.
 */
const none: never[] = [];

/** The firm's month and the user's own figures. */
export function CalendarView({
  year,
  currentYear,
  requestCount,
  maySetUp,
  onLeaveRequest,
  onTeamView,
  onRequestClick,
  onYearChange,
}: Props) {
  const { t } = useTranslation();
  const isThisYear = currentYear === new Date().getFullYear();
  // When the owner holds another year than today's, the view starts on that year's January: 2023
  // gives 1 January 2023, as months count from 0. For the present year no start is given and the
  // hook chooses one.
  const [month, setMonth] = useShownMonth(onYearChange, isThisYear ? undefined : new Date(currentYear, 0, 1));
  return (
    <>
      <header className="card leave-head">
        <div className="leave-title">
          <h2>{t('calenderView.holidayCalendar')}</h2>
          <p>{t('calenderView.desc')}</p>
        </div>
        <div className="leave-actions">
          <Button label={t('calenderView.leaaveRequest')} onClick={onLeaveRequest} />
          <Button type="outline-primary" label={t('calenderView.teamView')} onClick={onTeamView} />
          {maySetUp && (
            <AccessLink
              featureCode={features.LeaveCalendar}
              permission={[permissions.edit]}
              className="button button-outline-primary"
              to={appRoutes.LMSSettings}
            >
              {t('calenderView.settings')}
            </AccessLink>
          )}
          {requestCount > 0 && (
            <Button
              type="outline-primary"
              label={`${requestCount} ${t('calenderView.requests')}`}
              onClick={onRequestClick}
            />
          )}
        </div>
      </header>
      <div className="leave-calendar-view">
        <div className="card">
          <LeaveCalendar
            publicHolidays={year.holidays ?? none}
            leaveRequests={year.requests ?? none}
            leaveTypes={year.leaveTypes}
            month={month}
            onMonthChange={setMonth}
          />
        </div>
        <LeaveMySummary
          leaveTypes={year.leaveTypes}
          teamMembers={year.members}
          leaveRequests={year.requests}
          publicHolidays={year.holidays}
          attendanceData={year.attendance}
          currentDate={month}
        />
      </div>
    </>
  );
}
