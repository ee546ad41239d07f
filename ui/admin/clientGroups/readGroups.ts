import { getClientGroup, getClientGroups } from '@/core/api/clientGroupService';
import type { HttpReply } from '@/core/http/httpHelper';
import type { ClientGroup } from '@/core/types/clientGroup';

/** The list names no members; each group's own record does. One that can't be read stays as listed. */
export async function readGroups(): Promise<ClientGroup[] | undefined> {
  const groups = (await getClientGroups())?.data;
  if (!Array.isArray(groups)) return undefined;
  return Promise.all(groups.map(async (group) => (await getClientGroup(group.id))?.data?.model ?? group));
}

/** The group to edit. Nothing when its members are not known: saved back, it would lose them. */
export async function readForEditing(row: ClientGroup): Promise<ClientGroup | undefined> {
  const group = (await getClientGroup(row.id))?.data?.model ?? row;
  return Array.isArray(group.clientGroupClients) ? group : undefined;
}

/** The newest state for a save; none when it comes without members, as it would lose them, or was deleted. */
export async function readNewest(id: number): HttpReply<ClientGroup[]> {
  const reply = await getClientGroup(id);
  const group = reply?.data?.model;
  if (reply) return { ...reply, data: group?.clientGroupClients ? [group] : [] };
  const groups = await getClientGroups();
  return groups?.data.some((one) => one.id === id) ? undefined : groups && { ...groups, data: [] };
}
