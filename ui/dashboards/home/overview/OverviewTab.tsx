/*
 * Builds the overview from the reads that useOverview gathers. Tasks and statuses together are
 * sorted into figures for the cards, and the same tasks are grouped by status for the breakdown;
 * clicking a figure or a segment opens its tasks in one dialog held here. The team card and the
 * overdue report each have their own choice of team. A refresh, or a change made in the dialog,
 * fetches through the hook, and the figures follow from the new data.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { ReadStale } from '@/core/controls/display/ReadStale';
import { mayReview } from '@/core/rules/mayReview';
import { getUserFullName, getUserId, getUserLoginData, getUserName } from '@/core/session/loginStore';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { todayInWords } from '../../shared/formats';
import { LastFetchedBar } from '../../shared/LastFetchedBar';
import { TasksDialog, type OpenedTasks } from '../../shared/TasksDialog';
import { readMasters } from '../../shared/taskStages';
import { buildBar } from '../../shared/buildBar';
import { KpiCard } from './KpiCard';
import { OverviewAside } from './OverviewAside';
import { OverdueByAssignee } from './OverdueByAssignee';
import { sortIntoFigures, type Figure, type FigureTasks } from './sortIntoFigures';
import { TaskStatusBreakdown } from './TaskStatusBreakdown';
import { useOverview } from './useOverview';
import './OverviewTab.css';

/**
 * The order here is the order on the card. Own work separates toReview from inReview, where the
 * team and all cards have the single figure reviewPending.
 */
const ownFigures = ['inProgress', 'toReview', 'new', 'inReview', 'done', 'reviewCompleted'] as const;
const teamFigures = ['inProgress', 'reviewPending', 'new', 'reviewCompleted', 'done'] as const;
/** The figure's name in the title of its list. */
const titles: Record<Figure, string> = {
  total: 'All',
  overdue: 'Overdue',
  dueToday: 'Due Today',
  inProgress: 'In Progress',
  new: 'New',
  done: 'Done',
  reviewPending: 'Review Pending',
  toReview: 'To Review',
  inReview: 'In Review',
  reviewCompleted: 'Review Completed',
};

/** What is late, what is due and who needs help, for every scope the user may see. */
export function OverviewTab() {
  const { t } = useTranslation();
  const overview = useOverview();
  const { summary, statuses, ageing, leaderboard, badge, schedules, showTeam, showAll, teams } = overview;
  // Undefined keeps the dialog closed. The list inside is the one from the click and is not
  // exchanged when the figures are computed again.
  const [opened, setOpened] = useState<OpenedTasks>();
  // Stays undefined until the user picks a team, so the default below can follow the teams once
  // they are loaded.
  const [chosenTeam, setChosenTeam] = useState<number>();
  // The first team is the default; with no teams this is undefined and the team card covers all of
  // them.
  const selectedTeamId = chosenTeam ?? teams[0]?.id;

  const statusList = statuses.list;
  // Both are needed, since a task's figure depends on the master of its status. Until then the
  // cards show dashes, not numbers that would change once the statuses arrive.
  const isCountable = Boolean(summary.data) && statuses.isKnown;
  const { myTask, teamTask, allTask } = summary.data ?? {};
  // Sorted again only when the tasks, statuses or chosen team change, so opening the dialog costs
  // no recount.
  const figures = useMemo(() => {
    if (!isCountable) return undefined;
    // The reviewer ids passed along are the user's own and, for those who may review, also 0. A
    // user with id 12 who may review thus sorts with [12, 0].
    const masterOf = readMasters(statusList);
    // "All Reviewers" has the id 0.
    const reviewerIds = [getUserId(), ...(mayReview(getUserLoginData()) ? [0] : [])];
    // The default covers a scope missing from the summary, which then counts as empty.
    const sort = (tasks: TaskListEntry[] = []) => sortIntoFigures(tasks, masterOf, reviewerIds);
    // Tasks without a team never count here. With team 7 selected, a task of team 7 stays and
    // those of team 9 or 0 go; with nothing selected, any task that has a team stays.
    const ofTeam = ({ teamId }: TaskListEntry) => teamId && (!selectedTeamId || teamId === selectedTeamId);
    return { my: sort(myTask), team: sort(teamTask?.filter(ofTeam)), all: sort(allTask) };
  }, [isCountable, statusList, myTask, teamTask, allTask, selectedTeamId]);
  // Grouped from the full lists: the choice of team on the card does not narrow the team bar.
  const bars = useMemo(
    () => ({
      my: buildBar(myTask, statusList),
      team: buildBar(teamTask, statusList),
      all: buildBar(allTask, statusList),
    }),
    [statusList, myTask, teamTask, allTask],
  );

  // Also handed to the breakdown as its segment handler, so the order of the arguments, tasks and
  // then title, has to match what it passes.
  const open = (tasks: readonly TaskListEntry[], title: string) => setOpened({ tasks, title });
  // Fixes the scope first and takes the figure at the click: 'Team Tasks' and then 'overdue' opens
  // that list as "Team Tasks — Overdue". Without tasks it does nothing.
  const openFigure = (scope: string, tasks?: FigureTasks) => (figure: Figure) =>
    tasks && open(tasks[figure], `${scope} — ${titles[figure]}`);

  // A failure counts only when there is nothing to fall back on. If a former summary is still
  // there, the cards stay and a notice about stale data appears above them.
  const hasFailed = (summary.failed && !summary.data) || (statuses.failed && !statuses.isKnown);
  // Until the schedules are read the count is 0, which hides the tile.
  const expired = schedules.data?.count ?? 0;
  // A leaderboard that is loading or failed also counts, so the column has room for its waiting
  // block or notice. With none of these the whole aside is left out and the main column stands
  // alone.
  const hasSide =
    Boolean(leaderboard.data?.length) || leaderboard.loading || leaderboard.failed || expired > 0;
  // The own card is always counted and each flag adds one, so a user with the team card but not
  // the all card gets kpi-grid-2.
  const cards = 1 + Number(showTeam) + Number(showAll);

  return (
    <div className="overview">
      <header className="overview-head">
        <div>
          <h1>
            {t('dashBoardv2.welcomeBack')}, {getUserFullName() || getUserName()}
          </h1>
          <p>{t('dashBoardv2.title')}</p>
        </div>
        <LastFetchedBar
          lastFetched={overview.lastFetched}
          fallbackLabel={todayInWords()}
          onRefresh={overview.fetchAll}
          isRefreshing={overview.isRefreshing}
        />
      </header>

      {summary.failed && summary.data && <ReadStale retry={summary.reload} />}
      <div className={`kpi-grid kpi-grid-${cards}`} data-tour="kpi-grid">
        {hasFailed ? (
          <div className="card kpi-failed" data-tour="kpi-my-tasks">
            <ReadFailed text={t('records.tasksNotLoaded')} retry={overview.fetchAll} />
          </div>
        ) : (
          <>
            <div data-tour="kpi-my-tasks">
              <KpiCard
                title={t('countTile.myTasks')}
                info={t('dashBoardv2.infoMyTasks')}
                tasks={figures?.my}
                others={ownFigures}
                onOpen={openFigure('My Tasks', figures?.my)}
              />
            </div>
            {showTeam && (
              <KpiCard
                title={t('countTile.teamTasks')}
                info={t('dashBoardv2.infoTeamTasks')}
                tasks={figures?.team}
                others={teamFigures}
                onOpen={openFigure('Team Tasks', figures?.team)}
                teams={teams}
                selectedTeamId={selectedTeamId}
                onTeamChange={setChosenTeam}
              />
            )}
            {showAll && (
              <KpiCard
                title={t('countTile.allTasks')}
                info={t('dashBoardv2.infoAllTasks')}
                tasks={figures?.all}
                others={teamFigures}
                onOpen={openFigure('All Tasks', figures?.all)}
              />
            )}
          </>
        )}
      </div>

      <div className={hasSide ? 'overview-main with-side' : 'overview-main'}>
        <div className="overview-column">
          <div data-tour="status-breakdown">
            {figures && (
              <TaskStatusBreakdown
                isKnown={isCountable}
                myBar={bars.my}
                teamBar={bars.team}
                allBar={bars.all}
                showTeam={showTeam && !showAll}
                showAll={showAll}
                myTasks={myTask}
                teamTasks={teamTask}
                allTasks={allTask}
                onSegmentClick={open}
              />
            )}
            {!figures && !hasFailed && <div className="dash-waiting overview-waiting" aria-busy="true" />}
          </div>
          {showTeam && (
            <div data-tour="overdue-by-assignee">
              <OverdueByAssignee
                rows={ageing.data}
                failed={ageing.failed}
                retry={ageing.reload}
                teams={showAll ? teams : undefined}
                selectedTeamId={overview.ageingTeam}
                onTeamChange={overview.setAgeingTeam}
              />
            </div>
          )}
        </div>
        {hasSide && <OverviewAside leaderboard={leaderboard} badge={badge} expired={expired} />}
      </div>

      {opened && (
        <TasksDialog {...opened} onClose={() => setOpened(undefined)} onChanged={overview.fetchAll} />
      )}
    </div>
  );
}
