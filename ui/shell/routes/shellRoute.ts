import type { ComponentType } from 'react';
import type { RouteAccess } from '@/core/access/ProtectedRoute';
import { permissions } from '@/core/tables/permissions';

export interface ShellRoute extends RouteAccess {
  path: string;
  page: ComponentType;
  /** Drawn without header and side menu. */
  bare?: boolean;
}

export const view = [permissions.view];
