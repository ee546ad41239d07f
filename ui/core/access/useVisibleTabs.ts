import { filterTabsByFeatureFlag, tabGate, type TabDefinition } from './tabDefinition';
import { useAccess } from './useAccess';

/** Those of a page's tabs that the signed-in user may see. */
export function useVisibleTabs(tabs: readonly TabDefinition[]): TabDefinition[] {
  const access = useAccess();
  return filterTabsByFeatureFlag(tabs).filter((tab) => {
    const { featureCode, permission, hasLegacyPermission } = tabGate(tab);
    return access?.can({ feature: featureCode, permissions: permission, hasLegacyPermission });
  });
}
