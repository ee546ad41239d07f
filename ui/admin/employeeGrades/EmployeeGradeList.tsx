/*
 * Lists the employee grades and lets them be added and deleted. `grades` holds the rows, and
 * `isAdding` decides whether the form is mounted; the form stays through its saves until it is
 * closed. The two changes reach the list differently: a save has it read again, while a deletion
 * takes the row out of the list already held.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { EmployeeGradeForm } from './EmployeeGradeForm';
import { deleteEmployeeGrade, getEmployeeGradeList, type EmployeeGrade } from './employeeGradeService';

/**
 * Stands outside the component so that the page is given the same function at each render.
 */
const gradeColumns = (t: TFunction): ColDef<EmployeeGrade>[] => [
  { field: 'id', headerName: t('columnDefs.id'), width: 100 },
  { field: 'grade', headerName: t('columnDefs.grade'), minWidth: 160 },
];

/**
 * One array shared by the delete buttons of all rows.
 */
const deletion = [permissions.delete];

/** The firm's employee grades; a grade can be added and deleted, not renamed. */
export function EmployeeGradeList() {
  const { t } = useTranslation();
  const grades = useRecordList(getEmployeeGradeList);
  // A flag is enough, since the form starts from an empty grade and is never given an existing
  // one.
  const [isAdding, setAdding] = useState(false);
  const remove = useDeleteRecord<EmployeeGrade>({
    question: t('employeeGrades.deleteDesc'),
    nameOf: ({ grade }) => grade,
    remove: deleteEmployeeGrade,
    deletedText: t('employeeGrades.deleteSuccessToast'),
    failedText: 'Failed to delete the grade.',
    // Removes the row without a new read. It goes by id, so another grade with the same text would
    // stay. If no list is held, `old` is undefined and remains so.
    onDeleted: ({ id }) => grades.setData((old) => old?.filter((grade) => grade.id !== id)),
  });
  return (
    <RecordPage
      title={t('employeeGrades.employeeGrades')}
      description={t('employeeGrades.description')}
      feature={features.EmployeeGrades}
      read={grades}
      columns={gradeColumns}
      emptyText={t('records.noGrades')}
      addLabel={t('employeeGrades.addEmployeeGrade')}
      onAdd={() => setAdding(true)}
      rowActions={(grade) => (
        <AccessDeleteIconButton
          featureCode={features.EmployeeGrades}
          permission={deletion}
          title={t('buttons.deleteGrade')}
          onClick={() => remove(grade)}
        />
      )}
      legend={[{ ...legendIcons.delete, label: t('actionLegend.delete') }]}
    >
      {isAdding && (
        <EmployeeGradeForm onClose={() => setAdding(false)} onSaved={() => void grades.reload()} />
      )}
    </RecordPage>
  );
}
