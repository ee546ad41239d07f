import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import type { Lay } from '@/core/records/useDraft';
import type { Role } from './role';
import { editRole, getRole, roleUnread, saveRole } from './roleService';
import { withSelection, type Selection } from './selection';

export interface RoleValues {
  name: string;
  selection: Selection;
}

/** Rights that a colleague has given or taken since the role was opened stay so, unless they were changed here. */
export async function storeRole(
  role: Role,
  values: RoleValues,
  lay: Lay<RoleValues>,
): HttpReply<ApiEnvelope> {
  const { name, selection } = values;
  if (!role.id) return saveRole(withSelection({ ...role, name }, selection));
  const newest = (await getRole(role.id))?.data;
  if (!Array.isArray(newest?.permissions)) return roleUnread(role.id);
  const merged = lay({
    name: newest.name,
    selection: newest.permissions.map(({ permissionId }) => permissionId),
  });
  return merged && editRole(withSelection({ ...newest, name: merged.name }, merged.selection));
}
