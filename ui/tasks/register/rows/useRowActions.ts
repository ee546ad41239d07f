import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccess } from '@/core/access/useAccess';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { canDeleteTasks } from './canDeleteTasks';

/** What the user may do with the tasks of the table, asked once for all rows. */
export function useRowActions() {
  const { t } = useTranslation();
  const access = useAccess();
  const may = (verb: string, hasLegacyPermission: boolean) =>
    access?.can({ feature: features.Task, permissions: [verb], hasLegacyPermission }) ?? false;
  const edit = may(permissions.edit, true) ? t('actionLegend.viewEdit') : undefined;
  const remove = may(permissions.delete, canDeleteTasks()) ? t('actionLegend.delete') : undefined;
  return useMemo(() => ({ edit, remove }), [edit, remove]);
}
