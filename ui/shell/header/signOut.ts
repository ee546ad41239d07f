import { checkoutAttendanceOnLogout } from '@/core/api/attendanceService';
import { revokeRefreshToken } from '@/core/http/httpHelper';
import { clearUserLoginData, getUserRefreshToken, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { activityTracker } from '../activity/ActivityTracker';
import { unregisterWebPush } from '../notifications/webPush';

/** A step that gets no answer must not keep the user signed in. */
const STEP_LIMIT_MS = 4000;

async function tryStep(step: () => Promise<unknown>): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise((resolve) => (timer = setTimeout(resolve, STEP_LIMIT_MS)));
  try {
    await Promise.race([step(), tooLate]);
  } catch {
    // Each step is a courtesy to the server; the sign-out goes on without it.
  } finally {
    clearTimeout(timer);
  }
}

/** Leaves the server in order and forgets the user; always ends, with or without a server. */
export async function signOut(): Promise<void> {
  if (isFeatureFlagOn(featureFlags.AttendanceOnLogout)) await tryStep(checkoutAttendanceOnLogout);
  // The browser's push service can take seconds to answer.
  await Promise.all([tryStep(unregisterWebPush), tryStep(() => activityTracker.stop())]);
  await tryStep(() => revokeRefreshToken(getUserRefreshToken()));
  clearUserLoginData();
}
