/*
 * Gathers the reads behind the overview and derives from them what the user may see. The summary's
 * permission sets `showTeam` and `showAll`, which in turn decide the list of teams and whether and
 * for which team the ageing read gets a key. `fetchAll` renews everything, both on demand and
 * through `useOnNewDay`.
 */
import { useMemo, useState } from 'react';
import { getExpiredActiveTaskSchedules, getTaskSummary } from '../../dashboardService';
import { getEmployeeLeaderboard, getMyBadges, getTaskDueAgeSummary } from '@/core/api/reportService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { getUserCompanyId, isAdmin, isSupervisor } from '@/core/session/loginStore';
import { useLastFetched } from '../../shared/useLastFetched';
import type { TeamChoice } from './KpiCard';

/** How far the user probably sees: what is drawn until the server has said so. */
const likelyPermission = () => (isAdmin() ? 3 : isSupervisor() ? 2 : 1);

/** Everything the overview reads. Each read stands on its own: a slow or refused one holds up no other. */
export function useOverview() {
  const summary = useLatestRead('summary', async () => (await getTaskSummary())?.data);
  const leaderboard = useLatestRead('leaderboard', async () => (await getEmployeeLeaderboard())?.data);
  const badge = useLatestRead('badge', async () => (await getMyBadges())?.data);
  const schedules = useLatestRead(
    isAdmin() || isSupervisor() ? 'schedules' : null,
    async () => (await getExpiredActiveTaskSchedules())?.data,
  );
  const statuses = useLookup(lookups.statuses);
  const teamLookup = useLookup(lookups.teams);

  // The guess by role counts only until the summary arrives. A summary without a permission gives
  // NaN, which turns both flags off.
  const permission = Number(summary.data ? summary.data.permission : likelyPermission());
  const showTeam = permission === 2 || permission === 3;
  const showAll = permission === 3;

  const ownTeams = summary.data?.team;
  // With `showAll` every team that has an id is offered, otherwise just the user's own; until
  // those are known the list is empty.
  const teams = useMemo(
    (): TeamChoice[] =>
      teamLookup.list
        .filter(({ id }) => id && (showAll || ownTeams?.includes(id)))
        .map(({ id, name }) => ({ id, name: name || String(id) })),
    [teamLookup.list, ownTeams, showAll],
  );
  const [chosenTeam, setAgeingTeam] = useState<number>();
  // Falls back to the first team until one is chosen; without `showAll` a choice is ignored.
  const ageingTeam = showAll ? (chosenTeam ?? teams[0]?.id) : undefined;
  // A failed lookup counts as settled too, or the ageing read would never get its key.
  const isTeamKnown = !showAll || teamLookup.isKnown || teamLookup.failed;
  // The key carries the team, so choosing another changes it. It stays null until the teams are
  // settled; otherwise it would start as 'all' and switch to the first team a moment later.
  const ageing = useLatestRead(showTeam && isTeamKnown ? (ageingTeam ?? 'all') : null, async () => {
    const none = undefined;
    return (await getTaskDueAgeSummary(getUserCompanyId(), none, none, none, none, none, ageingTeam))?.data;
  });

  const { isRefreshing, lastFetched } = useLastFetched([summary, leaderboard, badge]);
  // Lookups are reloaded only after a failure, the overview's own reads each time.
  const fetchAll = () => {
    if (statuses.failed) statuses.reload();
    if (teamLookup.failed) teamLookup.reload();
    for (const read of [summary, ageing, leaderboard, badge, schedules]) void read.reload();
  };
  useOnNewDay(fetchAll);
  return {
    summary,
    ageing,
    leaderboard,
    badge,
    schedules,
    statuses,
    showTeam,
    showAll,
    teams,
    ageingTeam,
    setAgeingTeam,
    fetchAll,
    isRefreshing: isRefreshing || ageing.loading || schedules.loading,
    lastFetched,
  };
}
