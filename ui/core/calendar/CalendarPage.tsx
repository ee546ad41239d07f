/*
 * Shows the month calendar without entries and registers the page's breadcrumb; the calendar keeps
 * its own month, as none is passed.
 */
import { useBreadCrumb } from '../analytics/useBreadCrumb';
import { appRoutes } from '../tables/appRoutes';
import type { CalendarEntry } from './calendarEntry';
import { GenericCalendar } from './GenericCalendar';
import './CalendarPage.css';

/**
 * One array for all drawings, so the calendar's memo of its days is not thrown away.
 */
const none: CalendarEntry[] = [];

/** A month to look a day up in. */
export function CalendarPage() {
  useBreadCrumb({ text: 'Calendar', key: 'calendar', link: `#${appRoutes.GenericCalendar}` }, true);
  return (
    <div className="card calendar-page">
      <GenericCalendar events={none} />
    </div>
  );
}
