import type { ComponentType } from 'react';
import { isFeatureFlagOn } from '../session/loginStore';
import type { FeatureFlagCode } from '../tables/featureFlags';
import { permissions } from '../tables/permissions';
import type { GateInputs } from './withAccess';

export interface TabDefinition {
  /** Unique within a host; the value of the address's tab parameter. */
  key: string;
  title: string;
  /** Exists only while its tab is active. */
  component: ComponentType;
  feature?: string;
  hasLegacyPermission?: boolean;
  featureFlag?: FeatureFlagCode;
}

/** Users reach the tabs through the side menu, so no host shows its strip. */
export const GROUPED_NAV = true;

const TAB_VERBS = [permissions.view, permissions.edit, permissions.create];

export const filterTabsByFeatureFlag = <T extends Pick<TabDefinition, 'featureFlag'>>(
  tabs: readonly T[],
): T[] => tabs.filter(({ featureFlag }) => !featureFlag || isFeatureFlagOn(featureFlag));

/** The question that decides whether the user sees a tab. */
export const tabGate = ({
  feature = '',
  hasLegacyPermission = true,
}: TabDefinition): Required<GateInputs> => ({
  featureCode: feature,
  permission: TAB_VERBS,
  hasLegacyPermission,
});
