/*
 * Sets up the form for a new leave request and shows it in a dialog. useRecordForm gets the
 * starting values, the check and the saving call from here, while LeaveRequestForm draws the
 * fields on the same form object. The number of days is no field of the draft: getNumberOfDays
 * derives it from the values for both the check and the save.
 */
import { useTranslation } from 'react-i18next';
import { saveLeaveRequest } from '@/core/api/leaveService';
import { replySucceeded } from '@/core/api/replyBodies';
import { RecordDialog } from '@/core/records/RecordDialog';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId, getUserId } from '@/core/session/loginStore';
import type { LeaveType } from '@/core/types/leave';
import type { LeaveDraft } from './leaveDraft';
import { LeaveRequestForm } from './LeaveRequestForm';
import { getNumberOfDays } from '@/core/rules/leaveDates';

/**
 * Created once for the module, so it outlives each single dialog.
 */
const begunRequests = draftsOf<LeaveDraft>('leaveRequests');

interface Props {
  userId: number;
  /** "YYYY-MM-DD"; both ends of the leave to begin with. */
  day?: string;
  /**
   * When false, check refuses to save, with the reason placed at the user field.
   */
  mayFile: boolean;
  leaveTypes: readonly LeaveType[];
  onSaved: () => void;
  onClose: () => void;
}

/** Writes a new request. */
export function LeaveRequestDialog({ userId, day = '', mayFile, leaveTypes, onSaved, onClose }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm<LeaveDraft>({
    // Both ends start on the same day. Without a day they are empty strings, which a draft may
    // hold but which still have to be filled in.
    start: () => ({
      companyId: getUserCompanyId() ?? 0,
      userId: mayFile ? userId : (getUserId() ?? 0),
      isStartSecondHalf: false,
      isEndFirstHalf: false,
      fromDate: day,
      toDate: day,
    }),
    drafts: begunRequests,
    source: `${userId} ${day}`,
    late: { leaveTypeId: leaveTypes[0]?.id },
    check: (values) => {
      // Comes before the permission, so a user with both problems is told about the days first.
      // Zero is refused as well as a negative count.
      if (getNumberOfDays(values) <= 0)
        return { field: 'toDate', text: t('leaveCalender.WarningToast'), isWarning: true };
      return mayFile ? undefined : { field: 'userId', text: t('leaveCalender.permissionErrorToast') };
    },
    // The days are counted anew from the values being saved, so the stored number cannot differ
    // from the dates and half days sent with it.
    add: (values, requestId) =>
      saveLeaveRequest({ ...values, numberOfDays: getNumberOfDays(values) }, requestId),
    isSaved: replySucceeded,
    savedText: t('leaveCalender.createSuccessToast'),
    failedText: t('leaveCalender.createErrorToast'),
    toastsReasons: true,
    // The parent hears of the save before it is asked to close the dialog.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  return (
    <RecordDialog title={t('leaveCalender.leaveRequest')} form={form} onClose={onClose} isSmall>
      <LeaveRequestForm form={form} leaveTypes={leaveTypes} />
    </RecordDialog>
  );
}
