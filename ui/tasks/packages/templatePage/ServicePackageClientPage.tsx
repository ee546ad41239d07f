import { Navigate } from 'react-router';
import { appRoutes } from '@/core/tables/appRoutes';

/** An address of former days: clients are onboarded from the list of packages. */
export const ServicePackageClientPage = () => <Navigate to={appRoutes.ServicePackage} replace />;
