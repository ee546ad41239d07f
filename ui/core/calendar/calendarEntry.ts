import type { DateInput } from '../format/dates';

/** A dated entry of a calendar; callers may add fields of their own. */
export interface CalendarEntry {
  id: number | string;
  /** Listed on the day that this point in time falls on here. */
  date: DateInput;
  title: string;
  /** Colour of the title. */
  color?: string;
  toolTip?: string;
}

export interface CalendarDay<E extends CalendarEntry = CalendarEntry> {
  /** Local midnight. */
  date: Date;
  type: 'prev-month-date' | 'today' | 'current-month-date' | 'next-month-date';
  events: E[];
}

export interface CalendarActions<E extends CalendarEntry> {
  onEventClick?: (entry: E) => void;
  /** Given all the entries of the day, listed or not. */
  onMoreClick?: (entries: E[], date: Date) => void;
}
