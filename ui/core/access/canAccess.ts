import type { PermissionEntry } from '../types/permissionEntry';
import { getUserRoleId, isFeatureFlagOn } from '../session/loginStore';
import { featureFlags } from '../tables/featureFlags';

export interface AccessCheck {
  feature?: string;
  /** Verbs of `permissions`; none means any. */
  permissions?: readonly string[];
  /** The answer of the role-free rules. */
  hasLegacyPermission?: boolean;
}

const verbOf = (code: string) => code.slice(code.lastIndexOf('_') + 1).toLowerCase();

export function canAccess(list: readonly PermissionEntry[], { feature, permissions }: AccessCheck): boolean {
  if (!feature) return false;
  const entries = list.filter((entry) => entry.featureCode === feature);
  if (entries.length === 0) return false;
  if (!permissions?.length) return true;
  const asked = permissions.map((verb) => verb.toLowerCase());
  return entries.some((entry) => entry.permissionCodes?.some((code) => asked.includes(verbOf(code))));
}

/** Whether the permission list decides: the company works with roles and the user has one. */
export const rolesDecide = (): boolean =>
  isFeatureFlagOn(featureFlags.RoleBasedAccessControl) && Boolean(getUserRoleId());

/** The answer to a check; without a loaded list a user with a role may do nothing. */
export function answerCheck(list: readonly PermissionEntry[] | undefined, check: AccessCheck): boolean {
  if (!rolesDecide()) return check.hasLegacyPermission ?? true;
  return list ? canAccess(list, check) : false;
}
