import { Suspense, useEffect, type ReactNode } from 'react';
import { HashRouter, Navigate, Route, Routes } from 'react-router';
import { ToastContainer } from 'react-toastify';
import { ProtectedRoute } from '@/core/access/ProtectedRoute';
import { appRoutes } from '@/core/tables/appRoutes';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { LoginPage } from '../account/LoginPage';
import { AppShell } from '../layout/AppShell';
import { BareShell } from '../layout/BareShell';
import { tellDownloads } from '../layout/tellDownloads';
import { ShellTabs } from '../tabs/ShellTabs';
import { lazyPage } from './lazyPage';
import { PageErrorBoundary } from '@/shell/layout/PageErrorBoundary';
import { shellRoutes } from './shellRoutes';
import type { ShellRoute } from './shellRoute';

/** Every shared widget in its states; part of development builds only. */
const GalleryPage =
  import.meta.env.DEV || import.meta.env.VITE_GALLERY
    ? lazyPage(() => import('@/core/gallery/GalleryPage'), 'GalleryPage')
    : undefined;
const PortalPage = lazyPage(() => import('@/portal/PortalPage'), 'PortalPage', 'overlay');

const RegisterPage = lazyPage(() => import('../account/RegisterPage'), 'RegisterPage', 'overlay');
const TermsAndConditionsPage = lazyPage(
  () => import('../account/terms/TermsAndConditionsPage'),
  'TermsAndConditionsPage',
  'overlay',
);

const guarded = ({ path, page: Page, bare: _bare, ...access }: ShellRoute) => (
  <Route key={path} path={path} caseSensitive element={<ProtectedRoute element={<Page />} {...access} />} />
);

/** Pages outside the layouts cover the window while they load. */
const alone = (page: ReactNode) => (
  <PageErrorBoundary>
    <Suspense fallback={<LoadingSpinner />}>{page}</Suspense>
  </PageErrorBoundary>
);

export function App() {
  useEffect(tellDownloads, []);
  return (
    <div className="app">
      <HashRouter>
        <ShellTabs>
          <Routes>
            <Route element={<AppShell />}>{shellRoutes.filter(({ bare }) => !bare).map(guarded)}</Route>
            <Route element={<BareShell />}>{shellRoutes.filter(({ bare }) => bare).map(guarded)}</Route>
            <Route path={appRoutes.Login} caseSensitive element={<LoginPage />} />
            <Route path={appRoutes.Register} caseSensitive element={alone(<RegisterPage />)} />
            <Route path={appRoutes.Terms} caseSensitive element={alone(<TermsAndConditionsPage />)} />
            <Route path={appRoutes.Portal} caseSensitive element={alone(<PortalPage />)} />
            {GalleryPage && <Route path="/gallery" element={alone(<GalleryPage />)} />}
            <Route path="*" element={<Navigate to={appRoutes.Home} replace />} />
          </Routes>
        </ShellTabs>
      </HashRouter>
      <ToastContainer />
    </div>
  );
}
