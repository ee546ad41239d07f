import { format, subDays } from 'date-fns';

/** From and to as "YYYY-MM-DD". */
export interface ActivityRange {
  from: string;
  to: string;
}

/** "2h 05m", below an hour "7m". */
export function fmtMinutes(minutes: number): string {
  const whole = Math.max(0, Math.round(minutes));
  return whole < 60 ? `${whole}m` : `${Math.floor(whole / 60)}h ${String(whole % 60).padStart(2, '0')}m`;
}

export const fmtPercent = (ratio: number | null | undefined): string =>
  ratio == null ? '–' : `${Math.round(ratio * 100)}%`;

export const toDateInput = (date: Date): string => format(date, 'yyyy-MM-dd');
export const daysAgo = (n: number): string => toDateInput(subDays(new Date(), n));

/** The last n days, today included. */
export const lastDays = (n: number): ActivityRange => ({ from: daysAgo(n - 1), to: daysAgo(0) });

/** "HH:MM" as it is written in a date-time: the clock that the person saw, in whatever zone. */
export const clock = (text: string): string => text.slice(11, 16);

export const minuteOfDay = (text: string): number =>
  Number(text.slice(11, 13)) * 60 + Number(text.slice(14, 16));
