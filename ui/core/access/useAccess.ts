import { createContext, useContext } from 'react';
import type { PermissionEntry } from '../types/permissionEntry';
import type { AccessCheck } from './canAccess';

export interface AccessContextValue {
  /** The user's permission list; nothing until the first load has succeeded. */
  user: PermissionEntry[] | undefined;
  /** The firm's features that are on; whoever asks for access is drawn anew when one is switched. */
  flags?: readonly string[];
  can: (check: AccessCheck) => boolean;
  fetchFeaturesAndPermissions: () => Promise<void>;
  /** The first load has ended, well or badly. */
  settled: boolean;
}

export const AccessContext = createContext<AccessContextValue | undefined>(undefined);

export function useAccess(): AccessContextValue | undefined {
  const access = useContext(AccessContext);
  if (!access) console.error('useAccess must be used within an AccessProvider');
  return access;
}
