import { Suspense } from 'react';
import { Outlet, useLocation } from 'react-router';
import { LoadingSpinner } from '@/core/widgets/LoadingSpinner';
import { PageErrorBoundary } from '../routes/PageErrorBoundary';

export function PageArea() {
  const { pathname } = useLocation();
  return (
    <PageErrorBoundary resetKey={pathname}>
      <Suspense fallback={<LoadingSpinner variant="page" />}>
        <Outlet />
      </Suspense>
    </PageErrorBoundary>
  );
}
