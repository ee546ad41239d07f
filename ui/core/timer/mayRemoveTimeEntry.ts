import { getUserId, isAdmin, isFeatureFlagOn } from '../session/loginStore';
import { featureFlags } from '../tables/featureFlags';

/** Administrators remove any time entry; others their own, where the company allows it. */
export const mayRemoveTimeEntry = (userId: number): boolean =>
  isAdmin() || (isFeatureFlagOn(featureFlags.DeleteTimeSheetToAll) && Number(userId) === Number(getUserId()));
