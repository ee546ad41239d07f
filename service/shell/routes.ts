/*
 * Joins the route lists of the modules beside it into one, adding no check of its own; a list that
 * is not spread in here is missing from shellRoutes.
 */
import type { Route } from '../http/router';
import { activityTrackingRoutes } from './activityTracking';
import { attendanceRoutes } from './attendance';
import { issueRoutes } from './issues';
import { lookupRoutes } from './lookups';
import { notificationRoutes } from './notifications';
import { signInRoutes } from './signIn';
import { userViewRoutes } from './userViews';

export const shellRoutes: Route[] = [
  ...activityTrackingRoutes,
  ...attendanceRoutes,
  ...issueRoutes,
  ...lookupRoutes,
  ...notificationRoutes,
  ...signInRoutes,
  ...userViewRoutes,
];
