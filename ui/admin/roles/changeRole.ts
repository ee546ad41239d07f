import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import type { Lay } from '@/core/records/useDraft';
import { editRole, getRole, roleUnread } from './roleService';
import { withSelection, type Selection } from './selection';

export interface RoleValues {
  name: string;
  selection: Selection;
}

/** Rights that a colleague has given or taken since the role was opened stay so, unless they were changed here. */
export async function changeRole(id: number, lay: Lay<RoleValues>): HttpReply<ApiEnvelope> {
  const newest = (await getRole(id))?.data;
  if (!Array.isArray(newest?.permissions)) return roleUnread(id);
  const merged = lay({
    name: newest.name,
    selection: newest.permissions.map(({ permissionId }) => permissionId),
  });
  return merged && editRole(withSelection({ ...newest, name: merged.name }, merged.selection));
}
