/*
 * Draws a month as six weeks of day cells, with buttons to step through the months. The month
 * comes from the caller if given, else from the component's own state; the days are then computed
 * from it, the entries and today's date, and cut into rows of seven. Clicks on entries pass
 * through the cells to the caller untouched.
 */
import { useMemo, useState } from 'react';
import { toLocalDate } from '../format/dates';
import { useIsNarrow } from '../hooks/useIsNarrow';
import { useToday } from '../hooks/useToday';
import type { CalendarActions, CalendarEntry } from './calendarEntry';
import { CalendarDayCell } from './CalendarDayCell';
import { generateCalendarDays } from './generateCalendarDays';
import { NextButton, PrevButton } from './MonthButtons';
import { monthLabel } from './monthLabel';
import { weekdayNames } from './weekdayNames';
import './GenericCalendar.css';

/**
 * Moves Sunday from the front to the end, to match the order of the generated days.
 */
const fromMonday = ([sunday = '', ...others]: string[]) => [...others, sunday];
/** Days of a narrower window have no room for titles. */
const COMPACT_BELOW = 768;
const WEEKS = [0, 7, 14, 21, 28, 35];

interface Props<E extends CalendarEntry> extends CalendarActions<E> {
  /** May span more than the month. */
  events: readonly E[];
  /** How many titles a day lists. */
  maxEventsPerCell?: number;
  /** The caller's month: the calendar then moves only when this changes. */
  currentDate?: Date;
  /** Given the first day of the month stepped to. */
  onMonthChange?: (firstDay: Date) => void;
}

/** A month of any dated entries. */
export function GenericCalendar<E extends CalendarEntry>({
  events,
  maxEventsPerCell = 3,
  currentDate,
  onMonthChange,
  ...actions
}: Props<E>) {
  const [ownDate, setOwnDate] = useState(() => new Date());
  const isCompact = useIsNarrow(COMPACT_BELOW);
  const shown = currentDate ?? ownDate;
  const today = useToday();
  // Dates and arrays are compared by identity, so a caller who builds new ones at each drawing has
  // the days computed again each time.
  const days = useMemo(() => generateCalendarDays(shown, events, toLocalDate(today)), [shown, events, today]);

  const step = (months: number) => {
    // The day is fixed at 1 because a 31 January moved to February would roll over into March.
    // Month -1 becomes December of the year before.
    const firstDay = new Date(shown.getFullYear(), shown.getMonth() + months, 1);
    // Also set when the caller gives the month, but then without visible effect, since the
    // caller's date wins.
    setOwnDate(firstDay);
    onMonthChange?.(firstDay);
  };

  const shortNames = fromMonday(weekdayNames('short'));
  // Narrow names can repeat, as T does in English, so keys and spoken names stay with the short
  // ones.
  const written = isCompact ? fromMonday(weekdayNames('narrow')) : shortNames;
  return (
    <div className={`generic-calendar ${isCompact ? 'is-compact' : ''}`}>
      <div className="generic-calendar-header">
        <PrevButton onClick={() => step(-1)} />
        <h3 aria-live="polite">{monthLabel(shown)}</h3>
        <NextButton onClick={() => step(1)} />
      </div>
      <table className="generic-calendar-grid">
        <thead>
          <tr>
            {shortNames.map((name, day) => (
              <th key={name} scope="col" aria-label={name}>
                {written[day]}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {WEEKS.map((first) => (
            <tr key={first}>
              {days.slice(first, first + 7).map((day) => (
                <CalendarDayCell
                  key={day.date.getTime()}
                  day={day}
                  isCompact={isCompact}
                  maxEventsPerCell={maxEventsPerCell}
                  {...actions}
                />
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
