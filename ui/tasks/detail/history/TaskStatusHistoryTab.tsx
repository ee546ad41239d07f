/*
 * Reads the status changes of a task and shows a card for each, the newest on top. Entries carry
 * ids only for users, and ids with recorded names for statuses; both are resolved here against the
 * board's lists. The two lookups are memoised on those lists, so the cards render again when a
 * list changes, but not with every render of the tab.
 */
import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskStatusHistory } from '@/core/api/taskService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TabHeading } from '@/tasks/tabParts/TabHeading';
import { TabReadState } from '@/tasks/tabParts/TabReadState';
import { newestFirst } from './historyStamps';
import { StatusHistoryItem, type StatusMeta } from './StatusHistoryItem';

/**
 * Stands in for a status that isn't in the list or has no colour.
 */
const UNKNOWN_COLOUR = '#6b7280';

/** Every status the task had, the newest change first, under the statuses' present names. */
export function TaskStatusHistoryTab({ taskId }: { taskId?: number }) {
  const { t } = useTranslation();
  const { users, statusList } = useTaskLookups();
  const read = useLatestRead(taskId, async () => (await getTaskStatusHistory(taskId!))?.data);
  // newestFirst sorts a copy, so the data that was read keeps its order.
  const entries = useMemo(() => newestFirst(read.data ?? []), [read.data]);

  const getUserName = useCallback(
    (userId: number) => {
      const user = users.find(({ id }) => id === userId);
      return user?.fullName || user?.userName || 'Unknown';
    },
    [users],
  );
  const getStatusMeta = useCallback(
    (statusId?: number | null, recordedName?: string | null): StatusMeta => {
      // The present name wins: a status renamed from Open to New shows as New in old entries too.
      // One that has left the list keeps its recorded name.
      const status = statusList.find(({ id }) => id === statusId);
      return { label: status?.name || recordedName || '', color: status?.colorCode || UNKNOWN_COLOUR };
    },
    [statusList],
  );

  return (
    <>
      <TabHeading text={t('dataTabs.taskStatusHistory')} />
      <TabReadState read={read} />
      {entries.map((entry) => (
        <StatusHistoryItem
          key={entry.id}
          entry={entry}
          getUserName={getUserName}
          getStatusMeta={getStatusMeta}
        />
      ))}
    </>
  );
}
