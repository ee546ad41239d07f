/*
 * Chooses between a notice about missing rights, a redirect to the user's first page and the
 * routed page, in that order. The routed page gets a spinner while its code loads and an error
 * boundary that resets with the path.
 */
import { Suspense } from 'react';
import { Outlet, useLocation } from 'react-router';
import { rolesDecide } from '@/core/access/canAccess';
import { Redirect } from '@/core/access/Redirect';
import { useAccess } from '@/core/access/useAccess';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { useFirstPage } from '../nav/useFirstPage';
import { PageErrorBoundary } from './PageErrorBoundary';
import { PermissionsMissing } from './PermissionsMissing';

export function PageArea() {
  const { pathname } = useLocation();
  const access = useAccess();
  const firstPage = useFirstPage();
  // An empty array is truthy, so a user without any rights counts as loaded.
  const isLoaded = Boolean(access?.user);
  if (access?.settled && rolesDecide() && (!isLoaded || firstPage === ''))
    return <PermissionsMissing isLoaded={isLoaded} retry={access.fetchFeaturesAndPermissions} />;
  if (firstPage) return <Redirect to={firstPage} />;
  return (
    <PageErrorBoundary resetKey={pathname}>
      <Suspense fallback={<LoadingSpinner variant="page" />}>
        <Outlet />
      </Suspense>
    </PageErrorBoundary>
  );
}
