/*
 * Joins the routes of the four dashboard modules into one list, in the order in which they are
 * spread here.
 */
import type { Route } from '../http/router';
import { clientDashboardRoutes } from './clientDashboard';
import { dashboardRoutes } from './dashboards';
import { statutoryRoutes } from './statutoryDeadlines';
import { weeklyProgressionRoutes } from './weeklyProgression';

export const dashboardsRoutes: Route[] = [
  ...clientDashboardRoutes,
  ...dashboardRoutes,
  ...statutoryRoutes,
  ...weeklyProgressionRoutes,
];
