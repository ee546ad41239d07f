import { rolesDecide } from '@/core/access/canAccess';
import { useAccess } from '@/core/access/useAccess';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { navGroups } from './navGroups';
import { visibleNav, type VisibleNavGroup } from './visibleNav';

/** The side menu as the signed-in user sees it. */
export function useVisibleNav(): VisibleNavGroup[] {
  const access = useAccess();
  return visibleNav(navGroups, {
    isAdmin: isAdmin(),
    isSupervisor: isSupervisor(),
    // Whoever has no role of their own sees what their rank sees, not every page of the firm.
    rbacEnabled: rolesDecide(),
    isFlagOn: isFeatureFlagOn,
    can: (check) => access?.can(check) ?? false,
  });
}
