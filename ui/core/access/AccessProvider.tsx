/*
 * Fetches the permission list at the start and whenever the user or role changes, and shares it
 * through the access context. Login changes arrive by subscription to the login store, and a
 * counter makes sure that only the newest of overlapping loads has an effect. The children stay
 * mounted during a load, with the spinner added after them.
 */
import {
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react';
import { getUserPermissions } from '../api/userService';
import { logFailure } from '../log/logFailure';
import { getFeatureFlags, getUserId, getUserRoleId, onLoginChange } from '../session/loginStore';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { PermissionEntry } from '../types/permissionEntry';
import { answerCheck, type AccessCheck } from './canAccess';
import { AccessContext } from './useAccess';

/** Loads the signed-in user's permission list and answers every access question below it. */
export function AccessProvider({ children }: { children: ReactNode }) {
  // A failed reload leaves the former list in place.
  const [user, setUser] = useState<PermissionEntry[]>();
  const [loading, setLoading] = useState(true);
  const [settled, setSettled] = useState(false);
  // If load 2 starts while load 1 is waiting, this is 2, and load 1 with turn 1 then changes
  // neither the list nor the spinner.
  const newest = useRef(0);
  const userId = getUserId();
  const roleId = useSyncExternalStore(onLoginChange, getUserRoleId);
  const flags = useSyncExternalStore(onLoginChange, getFeatureFlags);

  const fetchFeaturesAndPermissions = useCallback(async () => {
    const turn = ++newest.current;
    setLoading(true);
    try {
      const list = (await getUserPermissions())?.data;
      if (!Array.isArray(list)) throw new Error('no permission list');
      if (turn === newest.current) setUser(list);
    } catch (error) {
      logFailure('Error fetching user permissions:', error);
    }
    if (turn !== newest.current) return;
    // Set after a failure too, so that routes waiting for the list do not stay blank.
    setSettled(true);
    setLoading(false);
  }, []);

  useEffect(() => {
    void fetchFeaturesAndPermissions();
  }, [userId, roleId, fetchFeaturesAndPermissions]);

  const value = useMemo(
    () => ({
      user,
      flags,
      settled,
      fetchFeaturesAndPermissions,
      can: (check: AccessCheck) => answerCheck(user, check),
    }),
    [user, flags, settled, fetchFeaturesAndPermissions],
  );

  return (
    <AccessContext value={value}>
      {children}
      {loading && <LoadingSpinner />}
    </AccessContext>
  );
}
