/*
 * Joins the route lists of the leads area into one, so that a new family of lead operations is
 * added here.
 */
import type { Route } from '../http/router';
import { activityRoutes } from './activities';
import { callRoutes } from './calls/routes';
import { leadImportRoutes } from './leadImport';
import { leadRoutes } from './leads';
import { leadReportRoutes } from './report';
import { leadTagRoutes } from './tags';

export const leadsRoutes: Route[] = [
  ...leadRoutes,
  ...activityRoutes,
  ...leadTagRoutes,
  ...leadReportRoutes,
  ...leadImportRoutes,
  ...callRoutes,
];
