/*
 * Shows the tabs defined in assetTabs; useTabParam supplies the open tab and takes each change, so
 * no state is held here.
 */
import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { useTabDefinitions } from '@/core/access/pageTabs';
import { GROUPED_NAV } from '@/core/access/tabDefinition';
import { useTabParam } from '@/core/access/useTabParam';
import { assetTabs } from './assetTabs';

/**
 * Made once, so every drawing hands the hook the same array.
 */
const keys = Object.keys(assetTabs);

export function AssetContainer() {
  const { activeTabKey, setActiveTabKey } = useTabParam(keys);
  return (
    <AccessControlledTabs
      tabs={useTabDefinitions(assetTabs)}
      hideTabStrip={GROUPED_NAV}
      activeTabKey={activeTabKey}
      onActiveTabKeyChange={setActiveTabKey}
    />
  );
}
