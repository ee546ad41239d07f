import type { ReactNode } from 'react';
import type { AccessCheck } from '@/core/access/canAccess';
import { AccessContext } from '@/core/access/useAccess';

const all = () => true;
const fetchFeaturesAndPermissions = async () => undefined;

/** Around a screen that asks what its user may do: everything, unless `can` says otherwise. */
export const Allowed = ({
  children,
  can = all,
}: {
  children: ReactNode;
  can?: (check: AccessCheck) => boolean;
}) => (
  <AccessContext value={{ user: [], settled: true, fetchFeaturesAndPermissions, can }}>
    {children}
  </AccessContext>
);
