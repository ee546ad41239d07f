/*
 * Shows one leave request as a list of labels and values, with a button to cancel it where the
 * caller allows that. The ids in the request are resolved against teamMembers and leaveTypes, and
 * the results are gathered as pairs before anything is drawn. Cancelling is handed to
 * onCancelLeave through useOneAtATime, which supplies the busy state for the dialog and its
 * button.
 */
import { useTranslation } from 'react-i18next';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { localDateFormat } from '@/core/format/dates';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { LeaveStatus, type LeaveRequest, type LeaveType, type TeamLeaveMember } from '@/core/types/leave';
import { nameOf } from './leaveRules';
import './LeaveDetailsModal.css';

interface Props {
  /**
   * Without a request nothing is drawn, so the parent can keep the component mounted and open it
   * by setting this.
   */
  leave?: LeaveRequest;
  leaveTypes: readonly LeaveType[];
  teamMembers: readonly TeamLeaveMember[];
  /**
   * Decides only whether the button is drawn. The rule itself is the caller's, and no reason is
   * shown when it is false.
   */
  canCancel: boolean;
  onClose: () => void;
  /** Resolves when the cancelling has ended. */
  onCancelLeave: () => Promise<unknown>;
}

/**
 * Looks the code up backwards among the entries of LeaveStatus and returns the key, so the code of
 * LeaveStatus.Approved gives "Approved". The name is not translated, and a code without a key
 * gives "Unknown".
 */
const statusName = (status: number): string =>
  Object.entries(LeaveStatus).find(([, code]) => code === status)?.[0] ?? 'Unknown';

/** One request in full. */
export function LeaveDetailsModal({
  leave,
  leaveTypes,
  teamMembers,
  canCancel,
  onClose,
  onCancelLeave,
}: Props) {
  const { t } = useTranslation();
  const { busy, run } = useOneAtATime();
  // Has to stay below the hooks: React needs the same hooks in the same order on each render,
  // whether or not there is a request.
  if (!leave) return null;
  const { fromDate, toDate, isStartSecondHalf, isEndFirstHalf } = leave;
  // The labels also serve as React keys, so no two rows may have the same one. An employee or type
  // that is not found leaves an empty value, but the row stays.
  const pairs: [label: string, value: string | number][] = [
    [`${t('activity.employee')}:`, nameOf(teamMembers.find(({ userId }) => userId === leave.userId))],
    [`${t('leaveCalender.leaveType')}:`, leaveTypes.find(({ id }) => id === leave.leaveTypeId)?.type ?? ''],
    [
      `${t('scheduler.fromDate')}:`,
      localDateFormat(fromDate) + (isStartSecondHalf ? ` (${t('leaveCalender.secondHalf')})` : ''),
    ],
    [
      `${t('scheduler.toDate')}:`,
      localDateFormat(toDate) + (isEndFirstHalf ? ` (${t('leaveCalender.firstHalf')})` : ''),
    ],
    [`${t('leaveCalender.numberOfDays')}:`, leave.numberOfDays],
    [`${t('columnDefs.status')}:`, statusName(leave.status)],
    [`${t('columnDefs.reason')}:`, leave.reason || t('leaveCalender.noReason')],
  ];
  return (
    <ModalPopupV2 title={t('leaveCalender.leaveDetails')} hideOk isLoading={busy} onCancelClick={onClose}>
      <dl className="leave-details">
        {pairs.map(([label, value]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
      {canCancel && (
        <button
          type="button"
          className="button button-primary"
          disabled={busy}
          aria-busy={busy}
          onClick={() => void run(onCancelLeave)}
        >
          {t('leaveCalender.cancelLeave')}
        </button>
      )}
    </ModalPopupV2>
  );
}
