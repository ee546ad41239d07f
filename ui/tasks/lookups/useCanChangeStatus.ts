import { useMay } from '@/core/access/useMay';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { canChangeStatus } from './canChangeStatus';

const edit = { feature: features.Task, permissions: [permissions.edit] };

/** For tasks that are there already: a role has to let the user change them too. */
export function useCanChangeStatus(): boolean {
  const may = useMay();
  return canChangeStatus() && may(edit);
}
