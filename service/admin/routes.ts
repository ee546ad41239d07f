/*
 * Joins the route lists of the admin area into one array for whoever mounts them. No route is
 * defined here, so a new list takes effect only once it is imported and spread below.
 */
import type { Route } from '../http/router';
import { assetRoutes } from './assets';
import { clientGroupRoutes } from './clientGroups';
import { clientRoutes } from './clients';
import { clientRecordRoutes } from './clientRecords';
import { clientImportRoutes } from './clientImports';
import { companyRoutes } from './company';
import { connectorKeyRoutes } from './connectorKeys';
import { crmStatusRoutes } from './crmStatuses';
import { employeeSettingsRoutes } from './employeeSettings';
import { featureFlagRoutes } from './featureFlags';
import { leaveRoutes } from './leave';
import { roleRoutes } from './roles';
import { gradeRoutes } from './grades';
import { teamRoutes } from './teams';
import { userRoutes } from './users';

/**
 * Spreading keeps the order within and between the lists and drops nothing, even if two routes
 * share a path.
 */
export const adminRoutes: Route[] = [
  ...assetRoutes,
  ...clientGroupRoutes,
  ...clientRoutes,
  ...clientRecordRoutes,
  ...clientImportRoutes,
  ...companyRoutes,
  ...connectorKeyRoutes,
  ...crmStatusRoutes,
  ...employeeSettingsRoutes,
  ...featureFlagRoutes,
  ...leaveRoutes,
  ...roleRoutes,
  ...gradeRoutes,
  ...teamRoutes,
  ...userRoutes,
];
