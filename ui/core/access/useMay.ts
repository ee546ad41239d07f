import { useContext } from 'react';
import type { AccessCheck } from './canAccess';
import { AccessContext } from './useAccess';

/** For controls that are also drawn where nobody asks for access, such as in the gallery: there all is allowed. */
export function useMay(): (check: AccessCheck) => boolean {
  return useContext(AccessContext)?.can ?? allowed;
}
const allowed = () => true;
