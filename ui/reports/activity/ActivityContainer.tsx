import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isAdmin, isSupervisor } from '@/core/session/loginStore';
import { lastDays } from './parts/activityFormats';
import { MyDayTab } from './day/MyDayTab';
import { InsightsTab } from './team/InsightsTab';
import { LiveTab } from './team/LiveTab';
import { TasksTab } from './team/TasksTab';
import { TeamTab } from './team/TeamTab';
import '@/core/access/AccessControlledTabs.css';
import './activity.css';

const tabs = [
  { key: 'myDay', titleKey: 'activity.tabMyDay', Panel: MyDayTab, forManagers: false },
  { key: 'team', titleKey: 'activity.tabTeam', Panel: TeamTab, forManagers: true },
  { key: 'live', titleKey: 'activity.tabLive', Panel: LiveTab, forManagers: true },
  { key: 'tasks', titleKey: 'activity.tabTasks', Panel: TasksTab, forManagers: true },
  { key: 'insights', titleKey: 'activity.tabInsights', Panel: InsightsTab, forManagers: true },
] as const;

/** Everybody's own day; managers also see the others'. All tabs share one period. */
export function ActivityContainer() {
  const { t } = useTranslation();
  const isManager = isAdmin() || isSupervisor();
  const [chosen, setChosen] = useState<string>(isManager ? 'team' : 'myDay');
  const [range, setRange] = useState(() => lastDays(7));
  const shown = tabs.filter(({ forManagers }) => isManager || !forManagers);
  const { Panel } = shown.find(({ key }) => key === chosen) ?? tabs[0];
  return (
    <div className="activity-stack">
      <ul className="access-tabs-strip">
        {shown.map(({ key, titleKey }) => (
          <li key={key}>
            <button
              type="button"
              className={`access-tabs-link activity-tab ${key === chosen ? 'active' : ''}`}
              aria-current={key === chosen ? 'page' : undefined}
              onClick={() => setChosen(key)}
            >
              {t(titleKey)}
            </button>
          </li>
        ))}
      </ul>
      <Panel range={range} onRangeChange={setRange} />
    </div>
  );
}
