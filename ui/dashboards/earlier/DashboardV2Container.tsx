/*
 * Draws the earlier dashboard from three independent reads: the task lists, the counts and the
 * firm's statuses. The lists are sorted into four buckets for each scope, and a tile shows a
 * bucket's count and opens its tasks in one shared dialog. The counts read decides how many scopes
 * appear, while the lists also fill the two charts. The refresh button, the failure notice, the
 * day change and a change made in the dialog all run the same reload; the leaderboard, badges and
 * other lower sections get no tasks from here.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { getDashboardTaskCounts, getTaskSummary } from '../dashboardService';
import { DialogTypes } from '@/core/controls/dialogs/SideModal';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { displayLocale } from '@/core/format/displayLocale';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useOnNewDay } from '@/core/hooks/useOnNewDay';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { getUserFullName, getUserName, isAdmin } from '@/core/session/loginStore';
import type { TaskCounts } from '@/core/types/taskSummary';
import { TaskDueAgeSummary } from '@/reports/door';
import { RefreshButton } from '../shared/RefreshButton';
import { readMasters } from '../shared/taskStages';
import { TasksDialog, type OpenedTasks } from '../shared/TasksDialog';
import type { Tone } from '../shared/tokens';
import { useLastFetched } from '../shared/useLastFetched';
import { CompletedTaskList } from './CompletedTaskList';
import { CountTile } from './CountTile';
import { Leaderboard } from './Leaderboard';
import { MyBadges } from './MyBadges';
import { sortByDate, sortOwn } from './sortByDate';
import { TaskByStatusPieChart } from './TaskByStatusPieChart';
import '../shared/shared.css';
import './earlier.css';

/**
 * These keys are also the property names under which the counts and the sorted lists are looked
 * up, so all three must agree.
 */
type Scope = 'myTask' | 'teamTask' | 'allTask';

/**
 * The order matters, because the page shows the first one, two or three of these. The rest and
 * restAbout texts name the tile whose bucket has no title of its own.
 */
const groups: readonly { scope: Scope; header: TextKey; rest: TextKey; restAbout: TextKey }[] = [
  {
    scope: 'myTask',
    header: 'countTile.myTask',
    rest: 'countTile.myTaskAll',
    restAbout: 'countTile.allTasksAssignedToMe',
  },
  {
    scope: 'teamTask',
    header: 'countTile.teamTask',
    rest: 'countTile.teamTasks',
    restAbout: 'countTile.allTasksAssignedToTeam',
  },
  {
    scope: 'allTask',
    header: 'countTile.allTasks',
    rest: 'countTile.allTasks',
    restAbout: 'countTile.allTasks',
  },
];
/**
 * Each bucket name must exist both in the counts and in the sorted lists. Only remaining has no
 * title, so under myTask its tile reads countTile.myTaskAll with countTile.allTasksAssignedToMe
 * below, while the others use one text for both places.
 */
const buckets: readonly { bucket: keyof TaskCounts; title?: TextKey; tone: Tone }[] = [
  { bucket: 'overdue', title: 'countTile.overdue', tone: 'red' },
  { bucket: 'dueToday', title: 'countTile.dueByToday', tone: 'amber' },
  { bucket: 'remaining', tone: 'green' },
  { bucket: 'pendingReview', title: 'countTile.reviewPending', tone: 'amber' },
];

/**
 * Without the const assertion the values would widen to plain strings, which the locale formatting
 * options do not accept.
 */
const dayFormat = { day: '2-digit', month: 'short', year: 'numeric' } as const;
const timeFormat = { hour: '2-digit', minute: '2-digit', second: '2-digit' } as const;

/** The earlier dashboard of firms that have its second form switched on. */
export function DashboardV2Container() {
  const { t } = useTranslation();
  const summary = useLatestRead('summary', async () => (await getTaskSummary())?.data);
  const counts = useLatestRead('counts', async () => (await getDashboardTaskCounts())?.data);
  const statuses = useLookup(lookups.statuses);
  const statusList = statuses.list;
  // The status lookup names its loading flag differently, so it is reshaped here to count as a
  // third read beside the other two.
  const { isRefreshing, lastFetched } = useLastFetched(
    [summary, counts, { loading: statuses.isReading, failed: statuses.failed }],
    true,
  );
  // Undefined means that the dialog is closed. Otherwise this keeps the title and the list as they
  // were at the click; a later reload does not replace them.
  const [opened, setOpened] = useState<OpenedTasks>();
  // The three reads start side by side and none waits for another, so lists, counts and statuses
  // can arrive in any order.
  const refreshDashboard = () => {
    void summary.reload();
    void counts.reload();
    statuses.reload();
  };
  // The buckets depend on the current day, but the memo below depends on the data alone. Reading
  // again is what moves yesterday's dueToday tasks to overdue on a page left open.
  useOnNewDay(refreshDashboard);

  // Own tasks also take in what waits for the user's review, leaving out ids already among the own
  // tasks: with 2 own pending reviews and 3 handed in, 1 of them known, the bucket holds 4. Before
  // the summary arrives all buckets are empty.
  const lists = useMemo(() => {
    const masterOf = readMasters(statusList);
    return {
      myTask: sortOwn(summary.data, masterOf),
      teamTask: sortByDate(summary.data?.teamTask, masterOf),
      allTask: sortByDate(summary.data?.allTask, masterOf),
    };
  }, [summary.data, statusList]);
  // A permission of 1 shows the own tasks, 2 adds the team's and 3 adds all. Until the counts are
  // there it is taken as 1, and a 0 is raised to 1, so the own group stays visible.
  const groupCount = Math.max(1, Number(counts.data?.permission ?? 1));
  // The charts take these unsorted lists, so finished tasks, which the buckets leave out, still
  // reach them.
  const { myTask = [], teamTask = [], allTask = [] } = summary.data ?? {};
  // An administrator can be limited to the tasks of teams.
  const showAll = isAdmin() && Number(summary.data?.permission ?? 3) === 3;

  // A tile prefers the count that was read and falls back to the length of the sorted list when
  // that count is absent; the click opens the sorted list in either case. The failure notice
  // appears only while there is no summary to show, so a failed reload leaves the former lists in
  // place.
  return (
    <div className="earlier">
      <header className="earlier-head">
        <div>
          <h1>{t('dashboard.welcomeBack', { name: getUserFullName() || getUserName() })}</h1>
          <p>{t('dashboard.subtitle')}</p>
        </div>
        {lastFetched && (
          <span>
            {t('dashboard.lastUpdated', {
              date: lastFetched.toLocaleDateString(displayLocale(), dayFormat),
              time: lastFetched.toLocaleTimeString(displayLocale(), timeFormat),
            })}
          </span>
        )}
        <RefreshButton onRefresh={refreshDashboard} isRefreshing={isRefreshing} />
      </header>
      {summary.failed && !summary.data && (
        <ReadFailed isCard text={t('records.tasksNotLoaded')} retry={refreshDashboard} />
      )}
      {groups.slice(0, groupCount).map(({ scope, header, rest, restAbout }) => (
        <section key={scope} className="card earlier-card">
          <h2>{t(header)}</h2>
          <div className="count-tiles">
            {buckets.map(({ bucket, title, tone }) => (
              <CountTile
                key={bucket}
                title={t(title ?? rest)}
                subTitle={t(title ?? restAbout)}
                tone={tone}
                count={counts.data?.[scope]?.[bucket] ?? lists[scope][bucket].length}
                onClick={() =>
                  setOpened({ title: `${t(header)} — ${t(title ?? rest)}`, tasks: lists[scope][bucket] })
                }
              />
            ))}
          </div>
        </section>
      ))}

      <div className="earlier-charts">
        <section className="card earlier-card">
          <h2>{t('countTile.myTask')}</h2>
          <TaskByStatusPieChart tasks={myTask} title="My Task Summary" statusOptions={statusList} />
        </section>
        <section className="card earlier-card">
          <h2>{showAll ? t('countTile.allTask') : 'Team Task'}</h2>
          <TaskByStatusPieChart
            tasks={showAll ? allTask : teamTask}
            title={showAll ? 'All Task Summary' : 'Team Task Summary'}
            statusOptions={statusList}
          />
        </section>
        <Leaderboard />
      </div>
      <div className="earlier-halves">
        <section className="card earlier-card">
          <TaskDueAgeSummary showExportButton={false} />
        </section>
        <MyBadges />
        <CompletedTaskList />
      </div>
      {opened && (
        <TasksDialog
          {...opened}
          dialogType={DialogTypes.XL}
          onClose={() => setOpened(undefined)}
          onChanged={refreshDashboard}
        />
      )}
    </div>
  );
}
