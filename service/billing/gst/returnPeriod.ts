import { MONTHS } from '@/core/format/calendarUnits';
import type { Call } from '../../http/call';
import { refuse } from '../../http/reply';

export interface ReturnPeriod {
  /** The first day and the last, "YYYY-MM-DD". */
  from: string;
  to: string;
  financialYear: string;
  /** "November 2026", or a quarter by its first and last month. */
  name: string;
  /** For file names: "112026", or "Q3-2026". */
  code: string;
}

const two = (n: number) => String(n).padStart(2, '0');

/** "2026-27" */
export function financialYearOf(day: string): string {
  const year = Number(day.slice(0, 4)) - (Number(day.slice(5, 7)) < 4 ? 1 : 0);
  return `${year}-${two((year + 1) % 100)}`;
}

/** A month of a calendar year, or a quarter of the financial year that begins in `year`. */
export function readReturnPeriod(call: Call): ReturnPeriod {
  const [year, month, quarter] = [call.queryId('year'), call.queryId('month'), call.queryId('quarter')];
  const isMonth = Number.isInteger(month) && month >= 1 && month <= 12;
  const isQuarter = Number.isInteger(quarter) && quarter >= 1 && quarter <= 4;
  if (!Number.isInteger(year) || year < 2017 || year > 9998 || isMonth === isQuarter)
    refuse('Please choose the month or quarter of the return.');

  const first = isMonth ? month : ((quarter * 3) % 12) + 1;
  const last = isMonth ? month : first + 2;
  const calendarYear = isQuarter && quarter === 4 ? year + 1 : year;
  const lastDay = new Date(Date.UTC(calendarYear, last, 0)).getUTCDate();
  const from = `${calendarYear}-${two(first)}-01`;
  return {
    from,
    to: `${calendarYear}-${two(last)}-${lastDay}`,
    financialYear: financialYearOf(from),
    name: `${isMonth ? '' : `${MONTHS[first - 1]} to `}${MONTHS[last - 1]} ${calendarYear}`,
    code: isMonth ? `${two(month)}${year}` : `Q${quarter}-${year}`,
  };
}
