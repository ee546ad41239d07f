import { TZDate } from '@date-fns/tz';
import { format, isValid } from 'date-fns';
import { displayLocale } from './displayLocale';

export type DateInput = Date | string | number | null | undefined;

const DATE_ONLY = /^(\d{4})-(\d{2})-(\d{2})$/;
const HAS_ZONE = /(Z|[+-]\d{2}:?\d{2})$/i;
const INDIA = 'Asia/Kolkata';

/** A date as it was meant: a bare "YYYY-MM-DD" is that day here, not midnight in UTC. */
export function toLocalDate(value: DateInput): Date | undefined {
  if (value == null || value === '') return undefined;
  const day = typeof value === 'string' ? DATE_ONLY.exec(value) : null;
  const date = day ? new Date(Number(day[1]), Number(day[2]) - 1, Number(day[3])) : new Date(value);
  return isValid(date) ? date : undefined;
}

const formatted = (date: Date | undefined, pattern: string) => (date ? format(date, pattern) : '');

/** Month/day/year, as query strings want it. */
export function formatDate(date: DateInput): string {
  if (date == null || date === '') return '';
  const read = new Date(date);
  return isValid(read) ? format(read, 'M/d/yyyy') : '';
}

/** "YYYY-MM-DD", the value of date inputs. */
export const formatToDateString = (value: DateInput): string => formatted(toLocalDate(value), 'yyyy-MM-dd');

/** Ends in "Z": an offset's plus sign would reach the server as a blank. */
export const formatToISO = (date: DateInput): string => toLocalDate(date)?.toISOString() ?? '';

export function getFinancialYearRange(date: Date = new Date()): [Date, Date] {
  const startYear = date.getMonth() >= 3 ? date.getFullYear() : date.getFullYear() - 1;
  return [new Date(startYear, 3, 1), new Date(startYear + 1, 2, 31, 23, 59, 59, 999)];
}

export const localDateFormat = (value: DateInput): string => formatted(toLocalDate(value), 'dd/MM/yyyy');
/** When something happened: of a text the instant that it names, not a time on this computer's clock. */
export const localDateTimeFormat = (value: DateInput): string =>
  formatted(
    typeof value === 'string' && !DATE_ONLY.test(value) ? toInstant(value) : toLocalDate(value),
    'dd/MM/yyyy hh:mm a',
  );
/** "05 Jan 2025", in the chosen language. */
export function dayInWords(value: DateInput): string {
  const day = toLocalDate(value);
  const written = { day: '2-digit', month: 'short', year: 'numeric' } as const;
  return day ? day.toLocaleDateString(displayLocale(), written) : '';
}

export const localDateFormatFromDateString = (text: string | null | undefined): string =>
  localDateFormat(text);

/** The day of a work or a holiday: stored as midnight in UTC, but a day everywhere, never an instant. */
export const formatStoredDay = (text: string | null | undefined): string =>
  localDateFormat(text?.slice(0, 10));

/** A date-time text of the server: an instant in UTC, also when it names no zone. */
export function toInstant(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const instant = new Date(HAS_ZONE.test(text) || DATE_ONLY.test(text) ? text : `${text}Z`);
  return isValid(instant) ? instant : undefined;
}

function inZone(text: string | null | undefined, zone: string): Date | undefined {
  const instant = toInstant(text);
  return instant && new TZDate(instant, zone);
}

export const formatToLocalDateTimeForInput = (text: string | null | undefined, zone = INDIA): string =>
  formatted(inZone(text, zone), "yyyy-MM-dd'T'HH:mm");

export const formatToLocalTimeString = (text: string | null | undefined, zone = INDIA): string =>
  formatted(inZone(text, zone), 'hh:mm a');

/** The instant in UTC of a wall-clock time in the zone. */
export function convertLocalToUTC(text: string | null | undefined, zone = INDIA): string {
  const parts = /^(\d{4})-(\d{2})-(\d{2})(?:[T ](\d{2}):(\d{2})(?::(\d{2})(?:\.(\d{1,3}))?)?)?/.exec(
    text ?? '',
  );
  if (!parts) return '';
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1, 7)
    .map((p) => Number(p ?? 0));
  const local = new TZDate(
    year,
    month - 1,
    day,
    hour,
    minute,
    second,
    Number((parts[7] ?? '0').padEnd(3, '0')),
    zone,
  );
  return isValid(local) ? new Date(local.getTime()).toISOString() : '';
}
