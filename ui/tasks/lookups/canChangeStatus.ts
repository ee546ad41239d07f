import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';

/** Firms can leave changes of a task's status to administrators and supervisors. */
export const canChangeStatus = (): boolean =>
  isAdmin() || isSupervisor() || !isFeatureFlagOn(featureFlags.BlockUserStatusChange);
