import type { FeatureFlagCode } from '@/core/tables/featureFlags';
import type { FeatureCode } from '@/core/tables/features';
import type { PermissionVerb } from '@/core/tables/permissions';

export type LegacyRole = 'admin' | 'adminOrSupervisor';

/** Who may see an entry. `isAdminOnly`, `isSupervisor`, `featureFlag` and `crmLeads` only count without roles. */
export interface NavRule {
  feature?: FeatureCode;
  /** Any one of them is enough. */
  permissions?: readonly PermissionVerb[];
  isAdminOnly?: boolean;
  isSupervisor?: boolean;
  /** Opens the entry to users who would not pass otherwise. */
  featureFlag?: FeatureFlagCode;
  /** Without this company flag nobody sees the entry. */
  requiredFeatureFlag?: FeatureFlagCode;
  crmLeads?: boolean;
  legacyRole?: LegacyRole;
}
