import { readDay } from './readDay';

const DAYS = /\d{4}[-./]\d{1,2}[-./]\d{1,2}|\d{1,2}[-./]\d{1,2}[-./](?:\d{4}|\d{2})/g;
const BETWEEN = /^[\s~–—-]*(to)?[\s~–—-]*$/i;

/** The first and the last day of a period that was typed, year first or day first; nothing for what is none. */
export function readPeriod(text: string): [string, string] | undefined {
  const written = text.match(DAYS) ?? [];
  const days = written.map((day) => readDay(/^\d{4}/.test(day) ? day.replace(/[./]/g, '-') : day));
  const [first, last = first] = days.toSorted();
  const isRead = days.length <= 2 && days.every(Boolean) && BETWEEN.test(text.replace(DAYS, ''));
  return isRead && first && last ? [first, last] : undefined;
}
