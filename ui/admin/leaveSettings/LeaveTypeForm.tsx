/*
 * Dialog for adding leave types one after another. The form hook holds the values, saves them
 * through the leave service and judges the reply; the dialog and its fields work on that same form
 * object. After a save the parent is told through `onSaved` so that it can read its list again,
 * while closing is left to the user.
 */
import { useTranslation } from 'react-i18next';
import { saveLeaveType } from '@/core/api/leaveService';
import { replySucceeded } from '@/core/api/replyBodies';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { LeaveType } from '@/core/types/leave';
import type { Unsaved } from '@/core/types/unsaved';

/**
 * Created once for the module, so it is shared by successive openings of the dialog rather than
 * made anew with each.
 */
const begunTypes = draftsOf<Unsaved<LeaveType>>('leaveTypes', { keepsStart: true });

interface Props {
  onClose: () => void;
  onSaved: () => void;
}

/** Stays open after a save, for the next type. */
export function LeaveTypeForm({ onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm<Unsaved<LeaveType>>({
    drafts: begunTypes,
    // A function, so the company id is looked up when a start value is needed, not when the module
    // loads. `totalPerYear` starts as an empty text, which leaves the number field blank instead
    // of showing 0.
    start: () => ({ companyId: getUserCompanyId(), type: '', totalPerYear: '' }),
    add: saveLeaveType,
    isSaved: replySucceeded,
    savedText: t('leaveTypes.createSuccessToast'),
    failedText: t('leaveTypes.createErrorToast'),
    toastsReasons: true,
    onSaved,
  });
  return (
    <RecordDialog
      title={t('leaveTypes.addLeaveType')}
      form={form}
      onClose={onClose}
      isSmall
      staysOpen
      saveLabel={t('leaveTypes.saveLeaveType')}
    >
      <RecordField form={form} name="type" label={t('leaveTypes.leaveType')} />
      <RecordField form={form} name="totalPerYear" type="number" label={t('leaveTypes.leavePerYear')} />
      <RecordField
        form={form}
        name="maxCarryForward"
        type="number"
        label={t('leaveTypes.carryForwardPerYear')}
      />
    </RecordDialog>
  );
}
