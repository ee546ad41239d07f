/*
 * Lists the company's leave types and lets them be added and deleted. The list hook supplies the
 * rows to the record page; both the add dialog and the delete hook call its `reload` when they
 * succeed, so the rows come from the server again and are not patched here.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteLeaveType, getLeaveTypes } from '@/core/api/leaveService';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import type { LeaveType } from '@/core/types/leave';
import { DeleteLink } from './DeleteLink';
import { LeaveTypeForm } from './LeaveTypeForm';

/**
 * A function of `t`, because the headings need the translations that are at hand only while
 * rendering.
 */
const leaveTypeColumns = (t: TFunction): ColDef<LeaveType>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 94 },
  { field: 'type', headerName: t('columnDefs.type'), minWidth: 160 },
  { field: 'totalPerYear', headerName: t('columnDefs.totalPerYear'), minWidth: 130 },
];

export function LeaveTypeList() {
  const { t } = useTranslation();
  // The company id is looked up inside the callback, so each read asks for the current one.
  const types = useRecordList(() => getLeaveTypes(getUserCompanyId()));
  // The form is mounted only while this is true, so closing the dialog also removes its component
  // state.
  const [isAdding, setAdding] = useState(false);
  const remove = useDeleteRecord<LeaveType>({
    remove: deleteLeaveType,
    deletedText: t('leaveTypes.deleteSuccessToast'),
    failedText: t('leaveTypes.deleteErrorToast'),
    // `void` marks the reload as deliberately not awaited.
    onDeleted: () => void types.reload(),
  });
  return (
    <RecordPage<LeaveType>
      title={t('leaveTypes.leaveTypes')}
      feature={features.LeaveSettings}
      read={types}
      columns={leaveTypeColumns}
      emptyText={t('records.noLeaveTypes')}
      addLabel={t('leaveTypes.addLeaveType')}
      onAdd={() => setAdding(true)}
      actionsWidth={140}
      rowActions={(leaveType) => <DeleteLink of={leaveType.type} onClick={() => remove(leaveType)} />}
    >
      {isAdding && <LeaveTypeForm onClose={() => setAdding(false)} onSaved={() => void types.reload()} />}
    </RecordPage>
  );
}
