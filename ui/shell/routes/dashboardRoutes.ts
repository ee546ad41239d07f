import type { ShellRoute } from './shellRoute';

export const dashboardRoutes: ShellRoute[] = [
  { path: '/' },
  { path: '/v1' },
  { path: '/client-dashboard' },
  { path: '/client-dashboard/:clientId' },
  { path: '/insights' },
];
