/*
 * Asks the access context whether the user may create clients and projects, passing along the
 * older answer made of role and feature flag.
 */
import { useAccess } from '@/core/access/useAccess';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';

/** Whether the user may add the clients and projects that a task needs. */
export function useMayAdd() {
  const access = useAccess();
  const isLeader = isAdmin() || isSupervisor();
  // Without an access context the answer is no. For a user who is no leader, AddClientForAll alone
  // makes `hasLegacyPermission` true for clients and leaves it false for projects.
  const may = (feature: string, hasLegacyPermission: boolean) =>
    access?.can({ feature, permissions: [permissions.create], hasLegacyPermission }) ?? false;
  return {
    client: may(features.Client, isLeader || isFeatureFlagOn(featureFlags.AddClientForAll)),
    project: may(features.Project, isLeader || isFeatureFlagOn(featureFlags.ProjectForAll)),
  };
}
