import { AccessControlledTabs } from '@/core/access/AccessControlledTabs';
import { GROUPED_NAV, type TabDefinition } from '@/core/access/tabDefinition';
import { useTabParam } from '@/core/access/useTabParam';
import { features } from '@/core/tables/features';
import { AssetList } from './AssetList';
import { AssetRegisterList } from './AssetRegisterList';

const tabs: TabDefinition[] = [
  { key: 'assets', title: 'Assets', feature: features.Asset, component: AssetList },
  {
    key: 'assetRegister',
    title: 'Asset Register',
    feature: features.AssetRegister,
    component: AssetRegisterList,
  },
];
const keys = tabs.map(({ key }) => key);

export function AssetContainer() {
  const { activeTabKey, setActiveTabKey } = useTabParam(keys);
  return (
    <AccessControlledTabs
      tabs={tabs}
      hideTabStrip={GROUPED_NAV}
      activeTabKey={activeTabKey}
      onActiveTabKeyChange={setActiveTabKey}
    />
  );
}
