/*
 * Checks the caller's role for one of the given verbs on a feature; `needManage` takes the same
 * arguments and calls `forbidden()` on a no.
 */
import type { Call } from '../http/call';
import { forbidden } from '../http/reply';

type Verb = 'View' | 'Create' | 'Edit' | 'Delete';

/** Whether a role or, without one, the administrator's rank allows any of these. */
export function mayManage(call: Call, feature: string, ...verbs: [Verb, ...Verb[]]): boolean {
  const { role, roleId } = call.user;
  // Once a role decides, the rank Admin opens nothing by itself.
  if (!call.isOn('RoleBasedAccessControl') || !roleId) return role === 'Admin';
  // A role that isn't found permits nothing.
  const permissions = call.tables.roles.get(roleId)?.permissions ?? [];
  return permissions.some(
    (p) =>
      p.featureCode === feature &&
      p.permissionCodes.some((code) => verbs.some((verb) => code.endsWith(`_${verb}`))),
  );
}

export function needManage(...question: Parameters<typeof mayManage>) {
  if (!mayManage(...question)) forbidden();
}
