import { showErrorToast } from '@/core/feedback/toasts';
import type { Role } from './role';
import { getRole, getRoles } from './roleService';

const isWhole = (role: Role | undefined): role is Role => !!role?.id && Array.isArray(role.permissions);

/** All roles with their permissions, or nothing: one that is read by half would be saved back without its rights. */
export async function readRoles(): Promise<Role[] | undefined> {
  const list = (await getRoles())?.data;
  if (Array.isArray(list)) {
    const roles = await Promise.all(list.map(async ({ id }) => (await getRole(id!))?.data));
    if (roles.every(isWhole)) return roles;
  }
  showErrorToast('Failed to load roles.');
  return undefined;
}
