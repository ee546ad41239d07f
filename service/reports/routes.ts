import type { Route } from '../http/router';
import { activityReportRoutes } from './activity/activityReports';
import { reportRoutes } from './reports';

/**
 * Joins the activity routes and the other report routes into one list.
 */
export const reportsRoutes: Route[] = [...activityReportRoutes, ...reportRoutes];
