import { useDeferredValue, useEffect } from 'react';
import { AccessTabPanel } from '@/core/access/accessElements';
import { permissions } from '@/core/tables/permissions';
import type { TabInputs } from './tabContent';
import { useTaskTabs } from './TaskTabsContext';
import './DataTabs.css';

export const TAB_CONTENT_ID = 'task-data-tab-content';

const view = [permissions.view];

interface Props extends TabInputs {
  activeTab: number;
}

/** The content of the chosen tab. It exists only while its tab is the chosen one. */
export function DataTabs({ activeTab, ...inputs }: Props) {
  const taskTabs = useTaskTabs();
  useEffect(() => {
    // Once the task is on the screen, the other tabs are fetched so that each opens at its first click.
    const waiting = setTimeout(() => taskTabs.forEach(({ content }) => void content?.preload()), 300);
    return () => clearTimeout(waiting);
  }, [taskTabs]);

  // Drawn together with its tab, the form would come later, and the form is what the task was opened for.
  const isDrawn = useDeferredValue(true, false);
  const tab = taskTabs.find(({ index }) => index === activeTab);
  return (
    <div id={TAB_CONTENT_ID} className="data-tabs">
      {isDrawn && tab?.content && (
        <AccessTabPanel
          key={tab.index}
          className="data-tabs-panel"
          featureCode={tab.feature}
          permission={view}
        >
          {tab.content.draw(inputs)}
        </AccessTabPanel>
      )}
    </div>
  );
}
