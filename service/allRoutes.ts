import { adminRoutes } from './admin/routes';
import { billingRoutes } from './billing/routes';
import { dashboardsRoutes } from './dashboards/routes';
import { leadsRoutes } from './leads/routes';
import { reportsRoutes } from './reports/routes';
import { shellRoutes } from './shell/routes';
import { tasksRoutes } from './tasks/routes';
import type { Route } from './http/router';

/** Every operation of the service; each area lists its own. */
export const allRoutes: Route[] = [
  ...tasksRoutes,
  ...billingRoutes,
  ...leadsRoutes,
  ...adminRoutes,
  ...dashboardsRoutes,
  ...reportsRoutes,
  ...shellRoutes,
];
