/*
 * Shows the settings tabs with a button for the guided tour. The keys of the tabs that pass the
 * feature flags go to `useTabParam`, where `activeSettingsTab` picks the open one from the
 * address. Tabs and tour both switch through the same setter.
 */
import { useTranslation } from 'react-i18next';
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { usePageTabs } from '@/core/access/pageTabs';
import { filterTabsByFeatureFlag, GROUPED_NAV } from '@/core/access/tabDefinition';
import { useTabParam } from '@/core/access/useTabParam';
import { TourButton } from '@/core/tour/TourButton';
import { activeSettingsTab } from './activeSettingsTab';
import { useSettingsTour } from './useSettingsTour';
import './SettingsContainer.css';

/** The settings screens, one at a time; the address says which. */
export function SettingsContainer() {
  const { t } = useTranslation();
  const tabs = usePageTabs('settings');
  const present = filterTabsByFeatureFlag(tabs);
  const { activeTabKey, setActiveTabKey } = useTabParam(
    present.map(({ key }) => key),
    activeSettingsTab,
  );
  const startTour = useSettingsTour((key) => {
    // The tour's stops are a fixed list, so one may name a tab that is flagged off; the open tab
    // then stays as it is.
    if (present.some((tab) => tab.key === key)) setActiveTabKey(key, true);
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
