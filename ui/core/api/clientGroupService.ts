/*
 * Reads and writes client groups and evens out their member lists on the way. A single group that
 * is read gets an empty list in place of null, and a group that is written has its members cut
 * down to their client ids.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { ClientGroup } from '../types/clientGroup';
import type { Unsaved } from '../types/unsaved';

/** Without their members, which `getClientGroup` reads. */
export const getClientGroups = (): HttpReply<ClientGroup[]> => listOf(httpHelper.get('ClientGroups'));

/**
 * Changes the reply in place and returns that same object. A group without the
 * `clientGroupClients` field is left without it; only a field that is present but null or
 * undefined is filled.
 */
export async function getClientGroup(id: number): HttpReply<ApiEnvelope<ClientGroup>> {
  const reply = await httpHelper.get<ApiEnvelope<ClientGroup>>(`ClientGroups/${id}`);
  const group = reply?.data?.model;
  // Null in the list, which names no members, but here there are none.
  if (group && 'clientGroupClients' in group) group.clientGroupClients ??= [];
  return reply;
}

/**
 * A second name for the same function, so a change to one holds for both.
 */
export const getClientGroupbyId = getClientGroup;

export const getClientGroupsByClientId = (clientId: number): HttpReply<ClientGroup[]> =>
  listOf(httpHelper.get(`clients/${clientId}/ClientGroups`));

/**
 * A member is sent as `{ clientId: 5 }` whatever else it carries, and missing members become an
 * empty list. The caller's group is copied, not changed.
 */
const withBareMembers = <T extends Unsaved<ClientGroup>>(group: T): T => ({
  ...group,
  clientGroupClients: (group.clientGroupClients ?? []).map(({ clientId }) => ({ clientId })),
});

/** The reply's body may be anything; `wasAccepted` tells a refusal. */
export const saveClientGroup = (
  clientGroup: Unsaved<ClientGroup>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('ClientGroups', withBareMembers(clientGroup), requestId);

export const editClientGroup = (clientGroup: ClientGroup): HttpReply<ApiEnvelope> =>
  httpHelper.put('ClientGroups', withBareMembers(clientGroup));

export const deleteClientGroup = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ClientGroups/${id}`);
