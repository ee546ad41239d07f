import { useEffect } from 'react';
import { useSearchParams } from 'react-router';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { usePageTabs } from '@/core/access/pageTabs';
import { filterTabsByFeatureFlag, GROUPED_NAV } from '@/core/access/tabDefinition';
import { activeSettingsTab, TAB_PARAM } from './activeSettingsTab';

/** The settings screens, one at a time; the address says which. */
export function SettingsContainer() {
  const tabs = usePageTabs('settings');
  const [query, setQuery] = useSearchParams();
  const present = filterTabsByFeatureFlag(tabs);
  const activeTabKey = activeSettingsTab(
    present.map(({ key }) => key),
    query,
  );

  const setActiveTabKey = (key: string, replace = false) =>
    setQuery(
      (old) => {
        old.set(TAB_PARAM, key);
        return old;
      },
      { replace },
    );
  const isInAddress = query.get(TAB_PARAM) === activeTabKey;
  useEffect(() => {
    if (!isInAddress && activeTabKey) setActiveTabKey(activeTabKey, true);
  });

  return (
    <AccessControlledTabs
      tabs={tabs}
      tourId="settings"
      hideTabStrip={GROUPED_NAV}
      activeTabKey={activeTabKey ?? ''}
      onActiveTabKeyChange={setActiveTabKey}
    />
  );
}
