import { endOfDay, endOfMonth, startOfDay, startOfMonth, startOfYear, subDays } from 'date-fns';
import { getFinancialYearRange } from '@/core/format/dates';
import type { DateRange } from '@/core/types/dateRange';

/** The whole of two days and of the days between them, in whichever order they come. */
export function wholeDays([one, other]: DateRange): DateRange {
  return one <= other ? [startOfDay(one), endOfDay(other)] : [startOfDay(other), endOfDay(one)];
}

export function periodShortcuts(today: Date): { label: string; value: DateRange }[] {
  return [
    { label: 'Today', value: wholeDays([today, today]) },
    { label: 'Last 7 Days', value: wholeDays([subDays(today, 6), today]) },
    { label: 'This Month', value: [startOfMonth(today), endOfMonth(today)] },
    // Only up to the end of the running month.
    { label: 'This Year', value: [startOfYear(today), endOfMonth(today)] },
    { label: 'Current FY', value: getFinancialYearRange(today) },
  ];
}
