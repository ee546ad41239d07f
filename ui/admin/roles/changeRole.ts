import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { changeNewest } from '@/core/http/changeNewest';
import type { HttpReply } from '@/core/http/httpHelper';
import type { Lay } from '@/core/records/useDraft';
import type { Role } from './role';
import { editRole, getRole } from './roleService';
import { withSelection, type Selection } from './selection';

export interface RoleValues {
  name: string;
  selection: Selection;
}

/** Rights that a colleague has given or taken since the role was opened stay so, unless they were changed here. */
export const changeRole = (id: number, lay: Lay<RoleValues>): HttpReply<ApiEnvelope> =>
  changeNewest<Role, ApiEnvelope>(`Roles/${id}`, {
    read: () => getRole(id),
    merge: (newest) => {
      const selection = newest.permissions.map(({ permissionId }) => permissionId);
      const merged = lay({ name: newest.name, selection });
      return merged && withSelection({ ...newest, name: merged.name }, merged.selection);
    },
    send: editRole,
  });
