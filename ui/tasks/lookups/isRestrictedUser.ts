import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';

/** Firms can keep regular users from changing a task's client, people and dates. */
export const isRestrictedUser = (): boolean =>
  !isAdmin() && !isSupervisor() && isFeatureFlagOn(featureFlags.TaskRestrictionForRegularUsers);

/** Until the task exists its dates are nobody else's decision, and one of them may be required. */
export const mayEnterDates = (isStored: boolean): boolean => !isStored || !isRestrictedUser();

/** Whether a task can't be saved without its target date. */
export const isTargetDateAsked = (isStored: boolean): boolean =>
  isFeatureFlagOn(featureFlags.IsDueDateMandatory) && mayEnterDates(isStored);
