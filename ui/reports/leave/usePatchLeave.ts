/*
 * Gives a function that sends a request's new status to the server and reports the outcome in a
 * toast or an error message. It reloads nothing: the boolean tells the caller whether there is a
 * change to fetch.
 */
import { useTranslation } from 'react-i18next';
import { patchLeaveRequest } from '@/core/api/leaveService';
import { showSuccessToast, showWarningToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { LeaveStatus } from '@/core/types/leave';

/** Approves, rejects or cancels a request and tells how it went; true when it is done. */
export function usePatchLeave() {
  const { t } = useTranslation();
  return async (id: number, status: number): Promise<boolean> => {
    const body = (await patchLeaveRequest({ id, status }))?.data;
    // The translated text goes along with the server's own message, which may be missing, as may
    // the whole body.
    if (!succeeded(body)) {
      showErrorMessages(body?.errorMessage, t('leaveCalender.updateErrorToast'));
      return false;
    }
    // The statuses exclude each other, so at most one toast appears; any other status succeeds
    // silently.
    if (status === LeaveStatus.Approved) showSuccessToast(t('leaveCalender.approvedSuccessToast'));
    if (status === LeaveStatus.Rejected) showWarningToast(t('leaveCalender.rejectedWarningToast'));
    if (status === LeaveStatus.Cancelled) showSuccessToast(t('leaveCalender.cancelSuccessToast'));
    return true;
  };
}
