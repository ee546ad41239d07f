import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, holdsEntered } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { Feature, Role } from './role';

interface DefaultRolesReply extends ApiEnvelope {
  createdRoles?: string[];
}

/** Without their permissions. */
export const getRoles = (): HttpReply<Role[]> => listOf(httpHelper.get('Roles'));

export const getRole = (id: number): HttpReply<Role> => recordOf(httpHelper.get(`Roles/${id}`), id);

const rightsOf = ({ permissions }: Role): string =>
  String(permissions.map(({ permissionId }) => permissionId).sort((a, b) => a - b));

/** Adds a role, and only one though the answer gets lost. */
export const saveRole = (role: Role): HttpReply<ApiEnvelope> =>
  createOnce<Role>(role, {
    send: () => httpHelper.post('Roles', role, true),
    find: async () => {
      const known = (await getRoles())?.data;
      const last = known?.findLast(holdsEntered<Role>(role, ['name']));
      if (!last?.id) return known && null;
      const whole = (await getRole(last.id))?.data;
      return whole && (rightsOf(whole) === rightsOf(role) ? whole : null);
    },
  });

export const editRole = (role: Role): HttpReply<ApiEnvelope> => httpHelper.put('Roles', role);

export const deleteRole = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Roles/${id}`);

export const createDefaultRoles = (): HttpReply<DefaultRolesReply> => httpHelper.post('Roles/default');

export const getFeatures = (): HttpReply<Feature[]> => listOf(httpHelper.get('Features'));
