/*
 * Draws one day of the month grid as a table cell, in one of two forms. With room it hands the day
 * to the list of titles; when compact it shows just the number of entries, as a button that opens
 * them all. A day without entries shows only its date.
 */
import type { CalendarActions, CalendarDay, CalendarEntry } from './calendarEntry';
import { CalendarEvents } from './CalendarEvents';
import './CalendarDayCell.css';

interface Props<E extends CalendarEntry> extends CalendarActions<E> {
  day: CalendarDay<E>;
  isCompact: boolean;
  maxEventsPerCell: number;
}

export function CalendarDayCell<E extends CalendarEntry>({ day, isCompact, ...events }: Props<E>) {
  const { date, type } = day;
  const isOutside = type === 'prev-month-date' || type === 'next-month-date';
  // The callback is read without being taken out of the rest, which goes on whole to the list,
  // limit included.
  const { onMoreClick } = events;
  return (
    <td className={`calendar-day ${type}`} aria-current={type === 'today' ? 'date' : undefined}>
      {/* What stands in another month is seen, not used. */}
      <div className="calendar-day-content" inert={isOutside}>
        <span className="calendar-day-number">{date.getDate()}</span>
        {day.events.length > 0 &&
          (isCompact ? (
            <button
              type="button"
              className="calendar-day-count"
              onClick={() => onMoreClick?.(day.events, date)}
            >
              {day.events.length}
            </button>
          ) : (
            <CalendarEvents day={day} {...events} />
          ))}
      </div>
    </td>
  );
}
