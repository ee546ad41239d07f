import {
  getClientDashboardOverview,
  getClientDashboardRevenue,
  getClientDashboardTasks,
} from '@/core/api/clientService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { useLastFetched } from '../shared/useLastFetched';

/** Everything that is read of a client; nothing without one. */
export function useClientDashboard(id: number | null) {
  const overview = useLatestRead(id, async () => (await getClientDashboardOverview(id!))?.data);
  const revenue = useLatestRead(id, async () => (await getClientDashboardRevenue(id!))?.data);
  const tasks = useLatestRead(id, async () => (await getClientDashboardTasks(id!))?.data);
  const statuses = useLookup(lookups.statuses);
  const reads = [overview, revenue, tasks];
  const { isRefreshing, lastFetched } = useLastFetched(id ? reads : []);
  const refresh = () => reads.forEach(({ reload }) => void reload());
  useOnNewDay(refresh);
  return {
    overview,
    revenue,
    tasks,
    statuses,
    isRefreshing,
    // Of this client, not of the one shown before.
    lastFetched: reads.some(({ data }) => data) ? lastFetched : undefined,
    refresh,
    failed: [...reads.filter((read) => read.failed), ...(id && hasNone(statuses) ? [statuses] : [])],
  };
}

/** Without the statuses no task has a stage, and finished ones would count as overdue. */
const hasNone = ({ failed, isKnown }: { failed: boolean; isKnown: boolean }) => failed && !isKnown;
