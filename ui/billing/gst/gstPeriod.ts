import type { GstReturnPeriod } from '../invoices/invoiceService';

export type GstPeriodType = 'month' | 'quarter';

/** Financial years are named by the year in which they begin. */
export const financialYearOf = (date = new Date()): number =>
  date.getFullYear() - (date.getMonth() < 3 ? 1 : 0);

export const financialYearHistory = 5;

const twoDigits = (year: number) => String(year % 100).padStart(2, '0');

export function financialYearOptions(today = new Date()) {
  const current = financialYearOf(today);
  return Array.from({ length: financialYearHistory }, (_, i) => current - i).map((year) => ({
    value: year,
    label: `${year}-${twoDigits(year + 1)}`,
  }));
}

/** The first day of the year's month 0 (April) to 11 (March). */
const monthOf = (financialYear: number, i: number) => new Date(financialYear, 3 + i, 1);
const monthValue = (date: Date) => `${date.getFullYear()}-${date.getMonth() + 1}`;

export function monthOptions(financialYear: number, language: string) {
  const name = new Intl.DateTimeFormat(language, { month: 'long', year: 'numeric' });
  return Array.from({ length: 12 }, (_, i) => monthOf(financialYear, i)).map((date) => ({
    value: monthValue(date),
    label: name.format(date),
  }));
}

export function quarterOptions(financialYear: number, language: string) {
  const month = new Intl.DateTimeFormat(language, { month: 'short' });
  const monthAndYear = new Intl.DateTimeFormat(language, { month: 'short', year: 'numeric' });
  return [1, 2, 3, 4].map((quarter) => {
    const first = month.format(monthOf(financialYear, quarter * 3 - 3));
    const last = monthAndYear.format(monthOf(financialYear, quarter * 3 - 1));
    return { value: String(quarter), label: `Q${quarter} (${first} - ${last})` };
  });
}

/** The period that is most likely due: the last one that has ended. */
export function defaultPeriodValue(type: GstPeriodType, financialYear: number, today = new Date()): string {
  const monthsBefore = financialYear === financialYearOf(today) ? (today.getMonth() + 9) % 12 : 12;
  if (type === 'quarter') return String(Math.max(1, Math.floor(monthsBefore / 3)));
  return monthValue(monthOf(financialYear, Math.max(0, monthsBefore - 1)));
}

/** The server counts months by the calendar's year and quarters by the financial one. */
export function toGstReturnPeriod(
  type: GstPeriodType,
  financialYear: number,
  value: string,
): GstReturnPeriod {
  if (type === 'quarter') return { year: financialYear, quarter: Number(value) };
  const [year, month] = value.split('-').map(Number) as [number, number];
  return { year, month };
}
