import { useCallback, useEffect, useRef } from 'react';
import { useQuery, useQueryClient } from '@tanstack/react-query';
import { getTaskBoard } from '@/core/api/taskService';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId, getUserId } from '@/core/session/loginStore';
import { withShortTitles } from '@/core/text/taskTitle';
import { useMissingLookups } from './useMissingLookups';

const queryKey = ['taskBoard'];
/** Whose tasks of which days: what is kept carries it along. */
const nameOf = (fromDate: Date, toDate: Date, showDone: boolean) =>
  `${getUserId()} ${+fromDate} ${+toDate} ${showDone}`;

/**
 * The one shared read of the board's tasks: board, sheet and calendar see the same entry, whatever
 * their period. It runs when a view opens and when its period or the day changes; the read started last wins.
 */
export function useTaskBoard(fromDate: Date, toDate: Date, showDone = false) {
  const queryClient = useQueryClient();
  const period = useRef({ fromDate, toDate, showDone });
  useEffect(() => {
    period.current = { fromDate, toDate, showDone };
  });

  const {
    data: kept,
    isFetching,
    isError,
    dataUpdatedAt,
    errorUpdatedAt,
    refetch: run,
  } = useQuery({
    queryKey,
    enabled: false,
    queryFn: async () => {
      const { fromDate, toDate, showDone } = period.current;
      const name = nameOf(fromDate, toDate, showDone);
      const reply = await getTaskBoard(fromDate, toDate, getUserCompanyId(), showDone);
      if (!reply) throw new Error('The tasks could not be read.');
      return { name, tasks: withShortTitles(reply.data) };
    },
  });

  const refetch = useCallback(async () => {
    // Without this a first read that still runs would answer for the new period too.
    await queryClient.cancelQueries({ queryKey, exact: true });
    const { data, isError, isFetching } = await run();
    return { data: data?.tasks, isError, isFetching };
  }, [queryClient, run]);
  const reset = useCallback(() => queryClient.resetQueries({ queryKey, exact: true }), [queryClient]);

  const from = fromDate.getTime();
  const to = toDate.getTime();
  useEffect(() => {
    void refetch();
  }, [refetch, from, to, showDone]);
  useOnNewDay(refetch);

  useMissingLookups(dataUpdatedAt);

  /** When the last read ended, well or badly. */
  const readAt = Math.max(dataUpdatedAt, errorUpdatedAt);
  /** The tasks of this very period are known, if not the newest. */
  const isKnown = kept?.name === nameOf(fromDate, toDate, showDone);
  // Those of another period may stay until the new ones come, but not in place of a failed read.
  const data = isError && !isKnown ? undefined : kept?.tasks;
  return { data, isKnown, isFetching, isError, readAt, refetch, reset };
}
