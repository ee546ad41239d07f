/*
 * Runs the fill script in a portal window's page and turns the outcome into a state. The checks
 * come first, so the log-in enters a script only for a trusted login page.
 */
import type { PortalFillState } from '@/core/desktop/desktopBridge';
import { isGstLoginPage } from '@/core/desktop/portalAddress';
import { buildFillScript } from './buildFillScript';
import type { PortalSession } from './PortalSession';

/** Fills the saved log-in into the portal's form; one fill at a time in each window. */
export async function fillLogin(session: PortalSession): Promise<Exclude<PortalFillState, 'signed-in'>> {
  const guest = session.window.guest;
  if (!session.canAutoLogin || !guest) return 'failed';
  if (!isGstLoginPage(guest.address)) return 'not-login-page';
  if (!guest.isTrusted) return 'failed';
  if (session.fillInFlight) return 'idle';
  // Nothing is awaited since the check above, so two calls can't both pass it.
  session.fillInFlight = true;
  try {
    const script = buildFillScript(session.userName, session.password, session.autoSubmit);
    return (await guest.run(script)) === true ? 'filled' : 'failed';
  } catch {
    return 'failed';
  } finally {
    session.fillInFlight = false;
  }
}
