/*
 * Puts together the dashboard of one client from the id in the address. useClientDashboard
 * supplies overview, revenue, tasks and statuses, and the blocks appear as their own data arrives;
 * reads that failed share one notice whose retry reloads just those. Two layers can open over the
 * page, a list of tasks from a count or a team member and a single task in the side modal. Both
 * are held as state here and are dropped when the client changes.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useInactiveClient } from '@/core/clients/useInactiveClient';
import { DialogTypes } from '@/core/controls/dialogs/SideModal';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskSideModal } from '@/tasks/door';
import { todayInWords } from '../shared/formats';
import { LastFetchedBar } from '../shared/LastFetchedBar';
import { TasksDialog, type OpenedTasks } from '../shared/TasksDialog';
import { TabStrip } from '../shared/TabStrip';
import { ClientCard } from './ClientCard';
import { ClientSwitcher } from './ClientSwitcher';
import { takeSnapshot } from './clientTasks';
import { ClientTasksTab } from './ClientTasksTab';
import { ClientTeam, tasksOfMember } from './ClientTeam';
import { RecentTasksCard } from './RecentTasksCard';
import { RevenueBlock } from './RevenueBlock';
import { RevenueMatrix } from './RevenueMatrix';
import { SelectClientPrompt } from './SelectClientPrompt';
import { TaskSnapshot } from './TaskSnapshot';
import { useClientDashboard } from './useClientDashboard';
import '../shared/shared.css';
import './ClientDashboardContainer.css';

const tabs = ['overview', 'tasks', 'revenue'] as const;
/**
 * One shared array, so that allTasks keeps its identity while no tasks are loaded and the snapshot
 * is not computed again on each render.
 */
const none: TaskListEntry[] = [];

/** One client at a glance. The text of the address names nobody when it is no number. */
export function ClientDashboardContainer({ clientId: address }: { clientId?: string }) {
  const { t } = useTranslation();
  // A missing address or a text such as "abc" gives NaN, and "0" gives 0; all of these become
  // null, while "12" becomes 12.
  const id = Number(address) || null;
  const clientId = id ? address : undefined;
  const inactive = useInactiveClient(id);
  const dashboard = useClientDashboard(id);
  const { overview, revenue, tasks, statuses, failed } = dashboard;

  const [activeTab, setActiveTab] = useState<(typeof tabs)[number]>('overview');
  const [opened, setOpened] = useState<OpenedTasks>();
  const [taskId, setTaskId] = useState<number>();
  // The way back may lead to another client: what was opened belongs to the former one.
  const [openedFor, setOpenedFor] = useState(id);
  // Setting state during render makes React drop this pass and render again at once, so the former
  // client's tasks do not appear under the new one. Going from client 5 to 7, openedFor is 5 in
  // the first pass and 7 in the second, which ends it. The id must not be NaN here, as NaN differs
  // from itself and the passes would never end; the null above sees to that.
  if (openedFor !== id) {
    setOpenedFor(id);
    setOpened(undefined);
    setTaskId(undefined);
  }

  const allTasks = tasks.data ?? none;
  // Without a client there is nothing to wait for, so the counts are taken at once. With one, both
  // the tasks and the statuses must be known; until then the snapshot stays undefined rather than
  // showing counts that are too low.
  const isCountable = !id || (Boolean(tasks.data) && statuses.isKnown);
  const snapshot = useMemo(
    () => (isCountable ? takeSnapshot(allTasks, statuses.list) : undefined),
    [isCountable, allTasks, statuses.list],
  );
  // True while the tasks are still loading, and after a failure as long as there is data to show.
  // Only a failure with no data hides the snapshot and the tasks tab.
  const hasTasks = !tasks.failed || Boolean(tasks.data);

  // Built apart from the dialogs in the return below, so that an open one stays mounted while the
  // loading line replaces the rest. Only the overview holds back the whole page; tasks and revenue
  // show their waiting state in their own places.
  const body = overview.loading ? (
    <p className="client-loading" role="status">
      {t('common.loading')}
    </p>
  ) : (
    <>
      <div className="client-top">
        <span>{t('clientDashboard.clients')}</span>
        <span aria-hidden>/</span>
        <ClientSwitcher clientId={clientId} clientName={overview.data?.client?.name ?? ''} />
        <LastFetchedBar
          lastFetched={dashboard.lastFetched}
          fallbackLabel={todayInWords()}
          onRefresh={dashboard.refresh}
          isRefreshing={dashboard.isRefreshing}
        />
      </div>
      {failed.length > 0 && (
        <ReadFailed
          isCard
          text={t('records.someNotLoaded')}
          retry={() => failed.forEach(({ reload }) => void reload())}
        />
      )}
      {overview.data?.client && <ClientCard client={overview.data.client} isActive={!inactive} />}
      {hasTasks && (
        <TaskSnapshot
          counts={snapshot}
          onFilterClick={(key) =>
            setOpened({ tasks: snapshot?.tasks[key], title: t(`clientDashboard.taskStatus.${key}`) })
          }
        />
      )}
      <div className="client-tabs">
        <TabStrip
          tabs={tabs.map((key) => ({ key, label: t(`clientDashboard.${key}`) }))}
          active={activeTab}
          onChoose={setActiveTab}
        />
      </div>
      {!clientId && <SelectClientPrompt />}
      {activeTab === 'overview' && overview.data && (
        <div className="client-overview">
          {tasks.data && (
            <RecentTasksCard
              tasks={allTasks}
              onTaskClick={setTaskId}
              onViewAll={() => setActiveTab('tasks')}
            />
          )}
          {tasks.loading && !tasks.data && <div className="dash-waiting client-waiting" />}
          <section className="card client-list">
            <header className="dash-card-head">
              <h2>{t('clientDashboard.teamOnClient')}</h2>
            </header>
            <ClientTeam
              team={overview.data.team}
              allTasks={tasks.data}
              onMemberClick={(userId, title) => setOpened({ tasks: tasksOfMember(allTasks, userId), title })}
            />
          </section>
        </div>
      )}
      {activeTab === 'tasks' && hasTasks && (
        <ClientTasksTab allTasks={allTasks} loading={tasks.loading} onTaskClick={setTaskId} />
      )}
      {activeTab === 'revenue' &&
        (revenue.loading ? (
          <p className="client-empty">{t('common.loading')}</p>
        ) : (
          revenue.data && (
            <>
              <RevenueBlock revenue={revenue.data} />
              <RevenueMatrix revenue={revenue.data} />
            </>
          )
        ))}
    </>
  );

  // TasksDialog is mounted only while something is opened, whereas the side modal stays mounted
  // and is steered by isOpen. Changes made in TasksDialog reload the tasks, which renews the
  // counts and lists behind it.
  return (
    <div className="client-dashboard">
      {body}
      {opened && (
        <TasksDialog {...opened} onClose={() => setOpened(undefined)} onChanged={() => void tasks.reload()} />
      )}
      <TaskSideModal
        isOpen={taskId !== undefined}
        taskId={taskId}
        dialogType={DialogTypes.XL}
        onClose={() => setTaskId(undefined)}
      />
    </div>
  );
}
