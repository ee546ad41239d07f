import { Navigate } from 'react-router';
import { appRoutes } from '@/core/tables/appRoutes';

/** Where a package's page leads to onboard a client: that is done in the list of packages. */
export const ServicePackageClientPage = () => <Navigate to={appRoutes.ServicePackage} replace />;
