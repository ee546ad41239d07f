import { useCallback, useEffect, useMemo, useState } from 'react';
import { emptyColumnFilters, type TaskListColumnFilters } from './columnFilters';
import { emptyToolbarFilters, toTaskListFilters } from './toolbarFilters';

const TEXT_FILTER_DEBOUNCE_MS = 500;

/** The filters as they stand on the screen, and what the server is asked for once typing pauses. */
export function useRegisterFilters() {
  const [columnFilters, setColumnFilters] = useState<TaskListColumnFilters>(emptyColumnFilters);
  const [settledFilters, setSettledFilters] = useState<TaskListColumnFilters>(emptyColumnFilters);
  const [toolbarFilters, setToolbarFilters] = useState(emptyToolbarFilters);

  useEffect(() => {
    const timer = setTimeout(() => setSettledFilters(columnFilters), TEXT_FILTER_DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [columnFilters]);

  const clearFilters = useCallback(() => {
    setColumnFilters(emptyColumnFilters);
    // Waiting here would read once without the toolbar's filters and once more without the columns'.
    setSettledFilters(emptyColumnFilters);
    setToolbarFilters(emptyToolbarFilters);
  }, []);

  const shownFilters = useMemo(
    () => toTaskListFilters(columnFilters, toolbarFilters),
    [columnFilters, toolbarFilters],
  );
  const settleFilters = useCallback(() => setSettledFilters(columnFilters), [columnFilters]);
  const requestFilters = useMemo(
    () => toTaskListFilters(settledFilters, toolbarFilters),
    [settledFilters, toolbarFilters],
  );
  return {
    columnFilters,
    setColumnFilters,
    toolbarFilters,
    setToolbarFilters,
    clearFilters,
    hasFilters: Object.keys(shownFilters).length > 0 || Object.values(toolbarFilters).some(Boolean),
    requestFilters,
    /** With what was typed a moment ago. */
    shownFilters,
    settleFilters,
  };
}
