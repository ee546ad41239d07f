import type { ReactNode } from 'react';
import { useLocation } from 'react-router';
import { AccessProvider } from '@/core/access/AccessProvider';
import { Redirect } from '@/core/access/Redirect';
import { getUserLoginData } from '@/core/session/loginStore';
import { appRoutes } from '@/core/tables/appRoutes';

/** Around every layout for users: whoever is signed out signs in first and then comes back here. */
export function SignedIn({ children }: { children: ReactNode }) {
  const location = useLocation();
  if (!getUserLoginData()?.token) return <Redirect to={appRoutes.Login} state={{ from: location }} />;
  return <AccessProvider>{children}</AccessProvider>;
}
