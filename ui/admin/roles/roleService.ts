/*
 * Holds the requests for roles and for the features they can be allowed. Whole lists go through
 * `listOf` and a single role through `recordOf`; changes go out with a full role, not with single
 * fields.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf, recordOf } from '@/core/http/promised';
import type { Feature, Role } from './role';

interface DefaultRolesReply extends ApiEnvelope {
  createdRoles?: string[];
}

/** Without their permissions. */
export const getRoles = (): HttpReply<Role[]> => listOf(httpHelper.get('Roles'));

/**
 * The id is passed along a second time so that the reply can be matched to it.
 */
export const getRole = (id: number): HttpReply<Role> => recordOf(httpHelper.get(`Roles/${id}`), id);

/**
 * Takes a request id, unlike `editRole`, because repeating a creation could add a second role,
 * whereas a PUT is idempotent by definition.
 */
export const saveRole = (role: Role, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Roles', role, requestId);

export const editRole = (role: Role): HttpReply<ApiEnvelope> => httpHelper.put('Roles', role);

export const deleteRole = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`Roles/${id}`);

export const createDefaultRoles = (): HttpReply<DefaultRolesReply> => httpHelper.post('Roles/default');

export const getFeatures = (): HttpReply<Feature[]> => listOf(httpHelper.get('Features'));
