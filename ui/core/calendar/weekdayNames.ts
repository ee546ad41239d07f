import { displayLocale } from '../format/displayLocale';

/** The days of the week from Sunday, in the chosen language. */
export function weekdayNames(weekday: 'short' | 'narrow'): string[] {
  const written = new Intl.DateTimeFormat(displayLocale(), { weekday });
  // 7 January 2024 was a Sunday.
  return Array.from({ length: 7 }, (_, day) => written.format(new Date(2024, 0, 7 + day)));
}
