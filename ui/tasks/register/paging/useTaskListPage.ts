import { useCallback, useEffect, useState } from 'react';
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { getTaskListPaged } from '@/core/api/taskService';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { getUserCompanyId } from '@/core/session/loginStore';
import { withShortTitles } from '@/core/text/taskTitle';
import type { TaskListFilters } from '@/core/types/taskListFilters';
import { useMissingLookups } from '@/tasks/lookups/useMissingLookups';
import type { SortState } from '@/core/sheet/table/sheetSort';
import { pageCountOf } from './pageCountOf';

const DEFAULT_PAGE_SIZE = 50;
const READ = 'taskListPaged';

/** One page of the register as the server filters, sorts and cuts it. */
export function useTaskListPage(filters: TaskListFilters, sort: SortState | undefined) {
  const queryClient = useQueryClient();
  const [pageSize, setPageSize] = useState(DEFAULT_PAGE_SIZE);
  const [page, setPage] = useState(1);

  const filterKey = JSON.stringify(filters);
  const list = JSON.stringify([filterKey, pageSize, sort]);
  const [shownList, setShownList] = useState(list);
  if (shownList !== list) {
    // While drawing, so that the new list is never asked for the former one's page.
    setShownList(list);
    setPage(1);
  }

  const { data, isFetching, isPlaceholderData, isError, dataUpdatedAt } = useQuery({
    queryKey: [READ, page, pageSize, filterKey, sort],
    queryFn: async () => {
      const reply = await getTaskListPaged(
        getUserCompanyId(),
        page,
        pageSize,
        filters,
        sort?.column,
        sort?.direction,
      );
      if (!Array.isArray(reply?.data?.items)) throw new Error('The tasks could not be read.');
      return { ...reply.data, items: withShortTitles(reply.data.items) };
    },
    placeholderData: keepPreviousData,
    refetchOnWindowFocus: false,
  });

  useMissingLookups(dataUpdatedAt);

  const totalCount = data?.totalCount ?? 0;
  const pages = pageCountOf(totalCount, pageSize);
  // The last task of the last page was deleted, here or by somebody else.
  const isPastEnd = !isFetching && !isPlaceholderData && data?.items.length === 0 && page > pages;
  useEffect(() => {
    if (isPastEnd) setPage(pages);
  }, [isPastEnd, pages]);

  /** Reads the page that is on the screen by then; the others are read when they are opened. */
  const reload = useCallback(() => queryClient.invalidateQueries({ queryKey: [READ] }), [queryClient]);
  useOnNewDay(reload);

  return {
    page,
    setPage,
    pages,
    pageSize,
    setPageSize,
    reply: data,
    totalCount,
    isFetching: isFetching || isPastEnd,
    hasFailed: isError && !data,
    /** The newest read has failed, and what an earlier one brought is shown. */
    isStale: isError && Boolean(data) && !isFetching,
    reload,
  };
}
