import type { Route } from '../http/router';

export const leadsRoutes: Route[] = [];
