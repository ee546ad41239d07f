import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';

/** The rule of firms that don't work with roles. */
export const canDeleteTasks = (): boolean =>
  isAdmin() || (isSupervisor() && isFeatureFlagOn(featureFlags.SupervisorCanDeleteTask));
