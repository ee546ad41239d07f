import type { Route } from '../http/router';
import { clientGroupRoutes } from './clientGroups';
import { clientRoutes } from './clients';
import { clientImportRoutes } from './clientImports';
import { gradeRoutes } from './grades';
import { teamRoutes } from './teams';
import { userRoutes } from './users';

export const adminRoutes: Route[] = [
  ...clientGroupRoutes,
  ...clientRoutes,
  ...clientImportRoutes,
  ...gradeRoutes,
  ...teamRoutes,
  ...userRoutes,
];
