import { useCallback, useMemo } from 'react';
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { CHARGED_TASKS } from '@/billing/fees/chargedTasks';
import { getTasksByMasterStatus } from '@/core/api/taskService';
import { formatDate } from '@/core/format/dates';
import { useNewestRead } from '@/core/hooks/useNewestRead';
import type { Period } from '@/core/sheet/frame/SheetPeriod';
import { taskMasterStatusEnum } from '@/core/tables/taskBoardTables';
import { withShortTitles } from '@/core/text/taskTitle';

/** The tasks finished in a period, each with its fees. Those of the former period stay until the new ones arrive. */
export function useBillingTasks({ startDate, endDate }: Period) {
  const queryClient = useQueryClient();
  const [from, to] = [formatDate(startDate), formatDate(endDate)];
  const queryKey = useMemo(() => [CHARGED_TASKS, taskMasterStatusEnum.Done, from, to], [from, to]);
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey,
    queryFn: async () => {
      const reply = await getTasksByMasterStatus(taskMasterStatusEnum.Done, startDate, endDate);
      if (!reply) throw new Error('The tasks could not be read.');
      return withShortTitles(reply.data);
    },
    placeholderData: keepPreviousData,
    refetchOnWindowFocus: false,
  });

  const readAnew = useCallback(async () => {
    // A read that began before a change would not show it.
    await queryClient.cancelQueries({ queryKey, exact: true });
    return refetch();
  }, [queryClient, queryKey, refetch]);
  return { data, isFetching, isError, reread: useNewestRead(readAnew) };
}
