/*
 * Reads the tasks of a period and hands them to the sheet view, together with the state of the
 * read and the means to change the period. The period and the choice to show done tasks are the
 * inputs of the board read, so changing either asks for other tasks. Until the user picks a
 * period, it follows the default counted from today.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showWarningToast } from '@/core/feedback/toasts';
import { useNewestRead } from '@/core/hooks/useNewestRead';
import { usePeriodFromToday } from '@/core/hooks/usePeriodFromToday';
import type { Period } from '@/core/sheet/frame/SheetPeriod';
import { useTaskBoard } from '@/tasks/lookups/useTaskBoard';
import { getDefaultDateRange } from '@/core/sheet/cells/dueDates';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import type { PeriodChoice } from './sheetHost';
import { TaskSheetView } from './TaskSheetView';

const noTasks: never[] = [];

/** The sheet over the firm's tasks of a period. */
export function TaskSheet() {
  const { t } = useTranslation();
  const today = useStartOfToday();
  const [dateRange, setChosen] = usePeriodFromToday<Period>(getDefaultDateRange);
  const [showDone, setShowDone] = useState(false);
  const { data, isKnown, isFetching, isError, readAt, refetch } = useTaskBoard(
    dateRange.startDate,
    dateRange.endDate,
    showDone,
  );

  // Tasks that another view has left in the cache belong to its period.
  const [openedAt] = useState(Date.now);
  // Starts as ready if the read is already known; otherwise it waits for one that ended after the
  // opening. Setting state while rendering is sound here because the test on isReady lets it
  // happen once, and it is never set back.
  const [isReady, setReady] = useState(isKnown);
  if (!isReady && readAt >= openedAt) setReady(true);

  const readNewest = useNewestRead(refetch);
  const refetchTasks = useCallback(async () => {
    const { data: tasks, isError: hasFailed, isFetching: isCut } = await readNewest();
    // Undefined tells the caller that there is no newest list: the read failed, or another one was
    // still under way when it ended.
    return hasFailed || isCut ? undefined : tasks;
  }, [readNewest]);

  const period = useMemo((): PeriodChoice => {
    const choose = (range: Period | undefined, isDoneShown: boolean) => {
      setChosen(range);
      setShowDone(isDoneShown);
      const { startDate, endDate } = range ?? getDefaultDateRange(today);
      // Dates are compared as numbers, since two Date objects for the same day are never equal by
      // ===. Unchanged inputs would start no new read by themselves.
      const isSame = +startDate === +dateRange.startDate && +endDate === +dateRange.endDate;
      // Whoever takes the same days again asks for what is new in them.
      if (isSame && isDoneShown === showDone) void refetchTasks();
    };
    const onDateRangeChange = (range: Period | null) => {
      // A range whose start is not before its end only brings a warning, and the current period
      // stays. Null goes back to the default period.
      if (range && range.startDate >= range.endDate) showWarningToast(t('taskSheet.invalidDateRange'));
      else choose(range ?? undefined, showDone);
    };
    // Also hides done tasks again, besides going back to the default period.
    const onReset = () => choose(undefined, false);
    return { dateRange, onDateRangeChange, showDone, onShowDoneChange: setShowDone, onReset };
  }, [dateRange, setChosen, today, showDone, refetchTasks, t]);

  // A failed read counts as a failure only when there are no tasks to show. With older tasks at
  // hand they are marked stale instead, and not while a new read is running.
  return (
    <TaskSheetView
      tasks={data ?? noTasks}
      isReady={isReady}
      hasFailed={isError && !data}
      isReading={isFetching}
      isStale={Boolean(data) && isError && !isFetching}
      refetchTasks={refetchTasks}
      period={period}
      canCreate
    />
  );
}
