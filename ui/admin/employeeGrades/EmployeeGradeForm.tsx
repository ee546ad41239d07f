/*
 * Shows a small dialog that adds employee grades. The form holds a single text and is given an
 * `add` but no `change`, so an existing grade cannot be altered here. A save calls `onSaved`
 * alone, and closing is left to the dialog.
 */
import { useTranslation } from 'react-i18next';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { saveEmployeeGrade } from './employeeGradeService';

/**
 * Belongs to the module and not to the component, so a form that is mounted again is given the
 * same drafts object.
 */
const begunGrades = draftsOf<{ grade: string }>('grades');

interface Props {
  onClose: () => void;
  onSaved: () => void;
}

/** Stays open after a save, for the next grade. */
export function EmployeeGradeForm({ onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm({
    drafts: begunGrades,
    start: { grade: '' },
    check: ({ grade }) =>
      grade ? undefined : { field: 'grade', text: 'Please enter the grade.', isWarning: true },
    add: saveEmployeeGrade,
    savedText: t('employeeGrades.employeeSuccessToast'),
    failedText: 'Failed to create employeeGrade',
    onSaved,
  });
  return (
    <RecordDialog
      title={t('employeeGrades.createNewGrade')}
      form={form}
      onClose={onClose}
      isSmall
      staysOpen
      saveLabel={t('employeeGrades.saveEmployeeGrade')}
    >
      <RecordField form={form} name="grade" label={t('employeeGrades.employeeGradeName')} />
    </RecordDialog>
  );
}
