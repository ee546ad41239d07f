import { Navigate, useLocation } from 'react-router';
import { AccessProvider } from '@/core/access/AccessProvider';
import { getUserLoginData } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';
import { PageArea } from './PageArea';

/** The page alone, without header and side menu. */
export function BareShell() {
  const location = useLocation();
  if (!getUserLoginData()?.token) return <Navigate to={appRoutes.Login} replace state={{ from: location }} />;
  return (
    <AccessProvider>
      <PageArea />
    </AccessProvider>
  );
}
