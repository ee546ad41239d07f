import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { sendOver } from '@/core/records/sendOver';
import type { Role } from './role';
import { editRole, getRole, roleUnread, saveRole } from './roleService';
import { withSelection, type Selection } from './selection';

export interface RoleValues {
  name: string;
  selection: Selection;
}

/** Rights that a colleague has given or taken since the role was opened stay so, unless they were changed here. */
export async function storeRole(role: Role, values: RoleValues, opened: RoleValues): HttpReply<ApiEnvelope> {
  const { name, selection } = values;
  if (!role.id) return saveRole(withSelection({ ...role, name }, selection));
  const newest = (await getRole(role.id))?.data;
  if (!Array.isArray(newest?.permissions)) return roleUnread(role.id);
  const stored = { name: newest.name, selection: newest.permissions.map(({ permissionId }) => permissionId) };
  return sendOver(stored, values, opened, (merged) =>
    editRole(withSelection({ ...newest, name: merged.name }, merged.selection)),
  );
}
