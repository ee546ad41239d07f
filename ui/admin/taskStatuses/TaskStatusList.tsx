/*
 * Lists the task statuses and opens the form for a new or an existing one. The page and the form
 * are joined by the `edited` state alone: adding or opening a row fills it, closing empties it.
 * After a save both the rows shown here and the shared lookup of statuses are read again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useMay } from '@/core/access/useMay';
import { getAllTaskStatus } from '@/core/api/statusConstraintService';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { RecordPage } from '@/core/records/RecordPage';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { EditedTaskStatus } from '@/core/types/taskStatus';
import { taskStatusColumns } from './taskStatusColumns';
import { TaskStatusForm } from './TaskStatusForm';

const edit = [permissions.edit];
/** The firm's own names for the stages of a task. */
export function TaskStatusList() {
  const { t } = useTranslation();
  // Matters only for a status that has an id; a new one is not made read-only by this right.
  const mayEdit = useMay()({ feature: features.TaskStatus, permissions: edit });
  const statuses = useRecordList(getAllTaskStatus);
  // Undefined means that no form is shown; an object without an id is a new status, one with an id
  // the opened row.
  const [edited, setEdited] = useState<EditedTaskStatus>();
  return (
    <RecordPage
      title={t('taskStatus.taskStatus')}
      description={t('taskStatus.description')}
      feature={features.TaskStatus}
      read={statuses}
      columns={taskStatusColumns}
      emptyText={t('records.noStatuses')}
      addLabel={t('taskStatus.addTaskStatus')}
      onAdd={() => setEdited({ companyId: getUserCompanyId() })}
      onOpen={setEdited}
    >
      {edited && (
        <TaskStatusForm
          isReadOnly={Boolean(edited.id) && !mayEdit}
          status={edited}
          onClose={() => setEdited(undefined)}
          onSaved={() => {
            // Neither read is awaited, so the form can close without waiting for them.
            void statuses.reload();
            void refreshLookup(lookups.statuses);
          }}
        />
      )}
    </RecordPage>
  );
}
