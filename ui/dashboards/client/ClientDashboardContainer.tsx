import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  getClientDashboardOverview,
  getClientDashboardRevenue,
  getClientDashboardTasks,
} from '@/core/api/clientService';
import { DialogTypes } from '@/core/controls/dialogs/SideModal';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { TaskSideModal, useTaskLookups } from '@/tasks/door';
import { todayInWords } from '../shared/formats';
import { LastFetchedBar } from '../shared/LastFetchedBar';
import { TasksDialog, type OpenedTasks } from '../shared/TasksDialog';
import { TabStrip } from '../shared/TabStrip';
import { useLastFetched } from '../shared/useLastFetched';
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
import '../shared/shared.css';
import './ClientDashboardContainer.css';

const tabs = ['overview', 'tasks', 'revenue'] as const;
const none: TaskListEntry[] = [];

/** One client at a glance. The text of the address names nobody when it is no number. */
export function ClientDashboardContainer({ clientId: address }: { clientId?: string }) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const id = Number(address) || null;
  const clientId = id ? address : undefined;
  const overview = useLatestRead(id, async () => (await getClientDashboardOverview(id!))?.data);
  const revenue = useLatestRead(id, async () => (await getClientDashboardRevenue(id!))?.data);
  const tasks = useLatestRead(id, async () => (await getClientDashboardTasks(id!))?.data);
  const reads = [overview, revenue, tasks];
  const { isRefreshing, lastFetched } = useLastFetched(id ? reads : []);

  const [activeTab, setActiveTab] = useState<(typeof tabs)[number]>('overview');
  const [opened, setOpened] = useState<OpenedTasks>();
  const [taskId, setTaskId] = useState<number>();

  const allTasks = tasks.data ?? none;
  const snapshot = useMemo(() => takeSnapshot(allTasks, statusList), [allTasks, statusList]);
  const refresh = () => reads.forEach(({ reload }) => void reload());
  const failed = reads.filter((read) => read.failed);
  const hasTasks = !tasks.failed || Boolean(tasks.data);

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
          // Of this client, not of the one shown before.
          lastFetched={reads.some(({ data }) => data) ? lastFetched : undefined}
          fallbackLabel={todayInWords()}
          onRefresh={refresh}
          isRefreshing={isRefreshing}
        />
      </div>
      {failed.length > 0 && (
        <div className="card">
          <ReadFailed
            text={t('records.someNotLoaded')}
            retry={() => failed.forEach(({ reload }) => void reload())}
          />
        </div>
      )}
      {overview.data?.client && <ClientCard client={overview.data.client} />}
      {hasTasks && (
        <TaskSnapshot
          counts={snapshot}
          onFilterClick={(key) =>
            setOpened({ tasks: snapshot.tasks[key], title: t(`clientDashboard.taskStatus.${key}`) })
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
