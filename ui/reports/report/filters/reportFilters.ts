import { endOfDay, endOfMonth, startOfDay, startOfMonth } from 'date-fns';
import { useCallback, useState } from 'react';
import { groupByFilterValues, headerFilters } from '@/core/tables/taskBoardTables';

/** What a report is narrowed by; ids of 0 and the text "all" mean all, a date of 0 means none. */
export interface ReportFilterValues {
  GroupBy: string;
  Team: number | string;
  User: number | string;
  Status: string;
  StartDate: Date | 0;
  EndDate: Date | 0;
  clientId: number;
  projectId: number;
}
type ReportFilterName = keyof ReportFilterValues | typeof headerFilters.Reset;
export type ReportFilterChange = (name: ReportFilterName, value: string | number | Date) => void;

/** Both days at midnight. */
export const currentMonth = (): Pick<ReportFilterValues, 'StartDate' | 'EndDate'> => ({
  StartDate: startOfMonth(new Date()),
  EndDate: startOfDay(endOfMonth(new Date())),
});

export const firstFilters = (): ReportFilterValues => ({
  GroupBy: groupByFilterValues[0].value,
  Team: '',
  User: '',
  Status: '',
  clientId: 0,
  projectId: 0,
  ...currentMonth(),
});

/** Everything of all time. */
export const withoutFilters = (): ReportFilterValues => ({
  ...firstFilters(),
  Team: 'all',
  User: 'all',
  StartDate: 0,
  EndDate: 0,
});

/** Reads that ask with a time of day mean the whole of the last day. */
export const untilEndOf = (day: Date | 0): Date | 0 => day && endOfDay(day);

/** The filter values of one report; `reset` gives those after a press on Reset. */
export function useReportFilters(reset: () => ReportFilterValues, first = reset) {
  const [filters, setFilters] = useState(first);
  const changeFilter = useCallback<ReportFilterChange>(
    // Start and end of a period come one after the other: each change goes into the newest values.
    (name, value) =>
      setFilters((old) => (name === headerFilters.Reset ? reset() : { ...old, [name]: value })),
    [reset],
  );
  return { filters, changeFilter };
}
