import { useAccess } from '@/core/access/useAccess';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { navGroups } from './navGroups';
import { visibleNav, type VisibleNavGroup } from './visibleNav';

/** The side menu as the signed-in user sees it. */
export function useVisibleNav(): VisibleNavGroup[] {
  const access = useAccess();
  return visibleNav(navGroups, {
    isAdmin: isAdmin(),
    isSupervisor: isSupervisor(),
    rbacEnabled: isFeatureFlagOn(featureFlags.RoleBasedAccessControl),
    isFlagOn: isFeatureFlagOn,
    can: (check) => access?.can(check) ?? false,
  });
}
