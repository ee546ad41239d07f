import type { Route } from '../http/router';
import { reportRoutes } from './reports';

export const reportsRoutes: Route[] = [...reportRoutes];
