/*
 * Lets the user enter the title of one checklist line and stores it for the task. The form object
 * made by useRecordForm links the parts: it takes the start value, the drafts and the save call,
 * and the dialog and its field work on it. Once a line is saved, onSaved closes the dialog.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { draftsOf } from '@/core/records/draftsOf';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { useRecordForm } from '@/core/records/useRecordForm';
import { saveTaskChecklistItem } from './checklistService';

const drafts = draftsOf<{ title: string }>('checklistLines');

interface Props {
  taskId: number;
  /** How many lines the task shows. */
  length: number;
  closeModal: () => void;
}

/** Adds one line to a task's checklist. */
export function TaskChecklistItem({ taskId, length, closeModal }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm({
    start: { title: '' },
    drafts,
    source: `task ${taskId}`,
    add: ({ title }, requestId) => {
      // The order is one more than the number of lines shown: with three lines the new one gets 4.
      // The line starts unticked and with nobody as its doer.
      const line = { taskId, title, description: '', checked: false, actionedBy: '', order: length + 1 };
      return saveTaskChecklistItem({ id: 0, ...line }, requestId);
    },
    isSaved: replySucceeded,
    savedText: t('checklistTemplate.addItemSuccessToast'),
    failedText: t('checklistTemplate.faileErrorToast'),
    toastsReasons: true,
    onSaved: closeModal,
  });
  return (
    <RecordDialog title={t('checklist.taskChecklistItem')} form={form} onClose={closeModal} isSmall>
      <RecordField
        form={form}
        name="title"
        label={t('checklist.checklistItem')}
        rows={4}
        placeholder={t('checklist.placeHolder')}
      />
    </RecordDialog>
  );
}
