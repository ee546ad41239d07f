import type { Call } from '../http/call';
import { forbidden } from '../http/reply';

/** What a role or, without one, the administrator's rank allows. */
export function mayManage(call: Call, feature: string, verb: 'View' | 'Create' | 'Edit' | 'Delete'): boolean {
  const { role, roleId } = call.user;
  if (!call.isOn('RoleBasedAccessControl') || !roleId) return role === 'Admin';
  const permissions = call.tables.roles.get(roleId)?.permissions ?? [];
  return permissions.some(
    (p) => p.featureCode === feature && p.permissionCodes.some((code) => code.endsWith(`_${verb}`)),
  );
}

export function needManage(...question: Parameters<typeof mayManage>) {
  if (!mayManage(...question)) forbidden();
}
