import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSearchParams } from 'react-router';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { usePageTabs } from '@/core/access/pageTabs';
import { filterTabsByFeatureFlag, GROUPED_NAV } from '@/core/access/tabDefinition';
import { TourButton } from '@/core/tour/TourButton';
import { activeSettingsTab, TAB_PARAM } from './activeSettingsTab';
import { useSettingsTour } from './useSettingsTour';
import './SettingsContainer.css';

/** The settings screens, one at a time; the address says which. */
export function SettingsContainer() {
  const { t } = useTranslation();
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
  const startTour = useSettingsTour((key) => {
    if (present.some((tab) => tab.key === key)) setActiveTabKey(key, true);
  });
  const isInAddress = query.get(TAB_PARAM) === activeTabKey;
  useEffect(() => {
    if (!isInAddress && activeTabKey) setActiveTabKey(activeTabKey, true);
  });

  return (
    <AccessControlledTabs
      tabs={tabs}
      tourId="settings"
      hideTabStrip={GROUPED_NAV}
      wrapperClassName="app-content settings-content settings-tabs"
      activeTabKey={activeTabKey ?? ''}
      onActiveTabKeyChange={setActiveTabKey}
      headerActions={<TourButton title={t('tourButton.settings')} onClick={startTour} />}
    />
  );
}
