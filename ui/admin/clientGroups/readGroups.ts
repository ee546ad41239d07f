import { getClientGroup, getClientGroups } from '@/core/api/clientGroupService';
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
