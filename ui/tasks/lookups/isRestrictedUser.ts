import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';

/**
 * Firms can keep regular users from changing a task's client, people and dates. Until the task exists these are nobody
 * else's decision.
 */
export const isRestrictedUser = (): boolean =>
  !isAdmin() && !isSupervisor() && isFeatureFlagOn(featureFlags.TaskRestrictionForRegularUsers);

/** Whether a task can't be saved without its target date. */
export const isTargetDateAsked = (isStored: boolean): boolean =>
  isFeatureFlagOn(featureFlags.IsDueDateMandatory) && !(isStored && isRestrictedUser());
