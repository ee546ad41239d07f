/*
 * Lists leave requests in a table, each with a button to approve and one to reject it. A click
 * passes the request's id and the new status to onDecide, run through useOneAtATime. The dialog
 * neither saves anything nor removes a row itself: both are up to the parent, which passes a new
 * list when a request is settled.
 */
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { localDateFormat } from '@/core/format/dates';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { LeaveStatus, type LeaveRequest, type LeaveType } from '@/core/types/leave';
import { nameOf } from './leaveRules';
import './ApprovalDialog.css';

interface Props {
  /**
   * Shown as given, with no check of the status or of the user's right to decide, so the caller
   * must have narrowed the list, as requestsToDecide does.
   */
  requests: readonly LeaveRequest[];
  /**
   * Searched by id for each row; a type that is not found leaves its name out of the sentence.
   */
  leaveTypes: readonly LeaveType[];
  /**
   * The promise should settle only when the decision has been dealt with, since busy is meant to
   * last that long.
   */
  onDecide: (id: number, status: number) => Promise<unknown>;
  onClose: () => void;
}

/** The requests that wait for the user's decision. */
export function ApprovalDialog({ requests, leaveTypes, onDecide, onClose }: Props) {
  const { t } = useTranslation();
  // One busy flag serves the whole table: while a decision runs, the buttons of all rows are
  // disabled, not just those of the clicked one.
  const { busy, run } = useOneAtATime();
  return (
    <ModalPopupV2
      title={t('holiday.holidayRequestApproval')}
      hideOk
      isWide
      isLoading={busy}
      onCancelClick={onClose}
    >
      <table className="leave-approvals">
        <tbody>
          {requests.map(({ id, user, numberOfDays, leaveTypeId, fromDate, toDate, reason }) => (
            <tr key={id}>
              <td>
                {nameOf(user)} requested <strong>{numberOfDays}</strong>&nbsp;
                {leaveTypes.find((type) => type.id === leaveTypeId)?.type} from {localDateFormat(fromDate)}
                {toDate !== fromDate && ` to ${localDateFormat(toDate)}`} -{reason}
              </td>
              <td>
                <Button
                  label={t('holiday.approve')}
                  disabled={busy}
                  onClick={() => void run(() => onDecide(id, LeaveStatus.Approved))}
                />
                <Button
                  type="warning"
                  label={t('holiday.reject')}
                  disabled={busy}
                  onClick={() => void run(() => onDecide(id, LeaveStatus.Rejected))}
                />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </ModalPopupV2>
  );
}
