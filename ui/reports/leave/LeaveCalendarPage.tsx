/*
 * Sets the breadcrumb of the leave page and renders the container, which gets no props and keeps
 * the state of the whole page itself.
 */
import { useTranslation } from 'react-i18next';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { appRoutes } from '@/core/tables/appRoutes';
import { LeaveCalendarContainer } from './LeaveCalendarContainer';

/** Leave, holidays and attendance of the firm. */
export function LeaveCalendarPage() {
  const { t } = useTranslation();
  useBreadCrumb(
    { text: t('breadCrumb.leaveCalender'), key: 'leave-calendar', link: `#${appRoutes.LeaveCalendar}` },
    true,
  );
  return <LeaveCalendarContainer />;
}
