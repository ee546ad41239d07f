import type { ReactNode } from 'react';
import { useLocation } from 'react-router';
import { getUserLoginData, isAdmin, isFeatureFlagOn } from '../session/loginStore';
import { appRoutes } from '../tables/appRoutes';
import type { FeatureFlagCode } from '../tables/featureFlags';
import { rolesDecide } from './canAccess';
import { Redirect } from './Redirect';
import { useAccess } from './useAccess';

export interface RouteAccess {
  isAdminOnly?: boolean;
  /** A role with this feature opens an administrators' page that is otherwise theirs by rank. */
  openedBy?: string;
  feature?: string;
  permissions?: readonly string[];
  featureFlag?: FeatureFlagCode;
}

/** The guard of one signed-in route. It never shows a message: a refusal leads elsewhere. */
export function ProtectedRoute({
  element,
  isAdminOnly = false,
  openedBy,
  feature,
  permissions,
  featureFlag,
}: RouteAccess & { element: ReactNode }) {
  const location = useLocation();
  const access = useAccess();
  const toSignIn = <Redirect to={appRoutes.Login} state={{ from: location }} />;
  // Who has just signed in, on the way to a page that they may not see, must not be asked to sign in again.
  const refused = location.state?.isSignedIn ? <Redirect to={appRoutes.TaskBoard} /> : toSignIn;

  if (!getUserLoginData()?.token) return toSignIn;
  if (featureFlag && !isFeatureFlagOn(featureFlag)) return <Redirect to={appRoutes.Home} />;
  if (!isAdminOnly) return element;
  const asked = feature ?? (isAdmin() ? undefined : openedBy);
  if (!rolesDecide() || !asked) return isAdmin() ? element : refused;
  // A reload on this page must not be refused only because the list is still on its way.
  if (access && !access.settled) return null;
  return access?.can({ feature: asked, permissions }) ? element : refused;
}
