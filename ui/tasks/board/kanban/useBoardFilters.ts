/*
 * Joins two sources into one set of filter values: the shared ones from the global context and a
 * period held by this hook. Single filters are written to the context by name, while the period
 * has its own setter, which checks it first. A reset clears both sources; applying a stored view
 * replaces the shared values and leaves the period as it is.
 */
import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { showWarningToast } from '@/core/feedback/toasts';
import { logFailure } from '@/core/log/logFailure';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import { getStartFilterValues, useGlobalContext, type FilterValues } from '@/core/state/GlobalContext';
import { getDefaultDateRange } from '@/core/sheet/cells/dueDates';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import { headerFilters } from '@/core/tables/taskBoardTables';
import type { UserViewConfig } from '../panel/userView';

/** What "Clear all" and a saved view start from; the period is the board's own. */
const noFilters = (): FilterValues => ({
  ...getStartFilterValues(),
  clientGroupId: 0,
  projectId: 0,
  Status: 0,
  Priority: 0,
});

/** The shared filter values, which outlive the board, together with the board's own period. */
export function useBoardFilters() {
  const { t } = useTranslation();
  const { filterValues, setFilterValue } = useGlobalContext();
  const today = useStartOfToday();
  const [dateRange, setChosen] = usePeriodFromToday(getDefaultDateRange);

  // The hook's own dates are spread last, so they win over any dates among the shared values. The
  // memo keeps the same object until one of its sources changes, which lets other memos depend on
  // it.
  const filterCurrentValues = useMemo<FilterValues>(
    () => ({ ...filterValues, StartDate: dateRange.startDate, EndDate: dateRange.endDate }),
    [filterValues, dateRange],
  );

  // The updater builds on the latest values, so two calls in a row for different names both take
  // effect.
  const setFilter = useCallback(
    (name: string, value: string | number) => setFilterValue((old) => ({ ...old, [name]: value })),
    [setFilterValue],
  );

  const onDateRangeChange = useCallback(
    (startDate: Date, endDate: Date) => {
      // Equal dates are refused as well. After the warning the former period still stands.
      if (startDate < endDate) setChosen({ startDate, endDate });
      else showWarningToast(t('taskSheet.invalidDateRange'));
    },
    [setChosen, t],
  );

  const resetFilterValues = useCallback(() => {
    setFilterValue(noFilters());
    // With `undefined` the chosen period is dropped and the default one applies again, moving on
    // with the days.
    setChosen(undefined);
  }, [setChosen, setFilterValue]);

  /** Applies the filters of a stored view and gives its settings; a text that holds none changes nothing. */
  const applyView = useCallback(
    (config: string): Partial<UserViewConfig> | undefined => {
      let view: Partial<UserViewConfig> | null;
      try {
        view = JSON.parse(config) as Partial<UserViewConfig> | null;
      } catch (error) {
        logFailure('A saved view could not be read:', error);
        return undefined;
      }
      // The text "null" parses without an error, so `view` can be null here although nothing was
      // thrown.
      const stored = view?.filterCurrentValues;
      if (!view || !stored || typeof stored !== 'object') return undefined;
      // `Status` is taken out, so the object below carries neither its 0 nor the stored status.
      const { Status: _status, ...cleared } = noFilters();
      setFilterValue({
        ...cleared,
        [headerFilters.GroupBy]: stored.GroupBy,
        [headerFilters.Team]: stored.Team,
        [headerFilters.User]: stored.User,
        [headerFilters.ClientId]: stored.clientId || 0,
        [headerFilters.ClientGroupId]: stored.clientGroupId || 0,
        [headerFilters.ProjectId]: stored.projectId || 0,
        [headerFilters.Priority]: stored.Priority || 0,
      });
      // The whole parsed view goes back, since its other settings are for the caller to apply.
      return view;
    },
    [setFilterValue],
  );

  return {
    today,
    filterCurrentValues,
    dateRange,
    setFilter,
    onDateRangeChange,
    resetFilterValues,
    applyView,
  };
}
