/*
 * Draws a month of holidays and leave, and opens a popup with a day's entries when the calendar
 * reports a click on its "more" control. The three lists go through monthEntries, and the result
 * is what GenericCalendar gets as its events. The shown month belongs to the parent: it comes in
 * as a prop, and a change goes out through onMonthChange. The opened day is the one piece of state
 * kept here.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GenericCalendar } from '@/core/calendar/GenericCalendar';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { displayLocale } from '@/core/format/displayLocale';
import { LeaveStatus, type LeaveRequest, type LeaveType, type PublicHoliday } from '@/core/types/leave';
import { monthEntries, type MonthEntry } from './monthEntries';
import './LeaveCalendar.css';

interface Props {
  publicHolidays: readonly PublicHoliday[];
  leaveRequests: readonly LeaveRequest[];
  leaveTypes: readonly LeaveType[];
  /** A day of the shown month. */
  month: Date;
  onMonthChange: (month: Date) => void;
}

/** Holidays and everybody's leave in a month. */
export function LeaveCalendar({ publicHolidays, leaveRequests, leaveTypes, month, onMonthChange }: Props) {
  const { t } = useTranslation();
  // Undefined means that no popup is open. The entries are those the calendar handed over at the
  // click, so an open list does not follow later changes of the props.
  const [day, setDay] = useState<{ date: Date; entries: MonthEntry[] }>();
  // Opening or closing the popup renders again but reuses this array. It is rebuilt when one of
  // the lists is a new array, even one with equal contents, so callers should pass stable
  // references.
  const entries = useMemo(
    () => monthEntries(publicHolidays, leaveRequests, leaveTypes),
    [publicHolidays, leaveRequests, leaveTypes],
  );
  return (
    <>
      <GenericCalendar
        events={entries}
        maxEventsPerCell={2}
        currentDate={month}
        onMonthChange={onMonthChange}
        onMoreClick={(listed, date) => setDay({ date, entries: listed })}
      />
      {day && (
        <ModalPopup onClose={() => setDay(undefined)}>
          <h3>{t('leaveCalender.eventsFor', { day: day.date.toLocaleDateString(displayLocale()) })}</h3>
          <ul className="leave-day-list">
            {day.entries.map((entry) => (
              <li key={entry.id} style={{ borderColor: entry.color }}>
                {entry.title}
                {entry.kind === 'leave-request' && (
                  <small>
                    {entry.numberOfDays} {t('common.days')} -{' '}
                    {entry.status === LeaveStatus.Pending
                      ? t('clientDashboard.pending')
                      : t('leaveCalender.approved')}
                  </small>
                )}
              </li>
            ))}
          </ul>
        </ModalPopup>
      )}
    </>
  );
}
