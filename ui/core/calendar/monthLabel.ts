import { displayLocale } from '../format/displayLocale';

/** "September 2025", in the chosen language. */
export const monthLabel = (date: Date): string =>
  date.toLocaleDateString(displayLocale(), { month: 'long', year: 'numeric' });
