/*
 * Asks what to do on a day and hands the answer to the caller through callbacks; it reads and
 * stores nothing itself. Viewing a recorded attendance and checking in share one callback, so the
 * caller must know from its own record which of the two is meant. The leave request is offered for
 * each day, past or future.
 */
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { formatToDateString, toLocalDate } from '@/core/format/dates';
import './ActionDialog.css';

interface Props {
  /** "YYYY-MM-DD" */
  day?: string;
  hasAttendance: boolean;
  onAttendance: () => void;
  onLeaveRequest: () => void;
  onClose: () => void;
}

const inWords = new Intl.DateTimeFormat('en-US', {
  weekday: 'long',
  month: 'long',
  day: 'numeric',
  year: 'numeric',
});

/** What to do on one person's day. */
export function ActionDialog({ day, hasAttendance, onAttendance, onLeaveRequest, onClose }: Props) {
  const { t } = useTranslation();
  const date = toLocalDate(day);
  // Text in the form "YYYY-MM-DD" sorts like the dates it names, so "2024-05-09" <= "2024-05-10"
  // holds without parsing. A future day gets no check-in, and neither does a dialog opened without
  // a day.
  const mayCheckIn = day !== undefined && day <= formatToDateString(new Date());
  return (
    <ModalPopupV2 title={t('leaveCalender.selectAction')} hideOk onCancelClick={onClose}>
      <div className="leave-actions-list">
        <h3>
          {t('leaveCalender.desc')}
          {date && ` ${inWords.format(date)}`}?
        </h3>
        {hasAttendance ? (
          <Button label={t('leaveCalender.viewAttendance')} onClick={onAttendance} />
        ) : (
          mayCheckIn && <Button label="Check-In" onClick={onAttendance} />
        )}
        <Button type="warning" label={t('leaveCalender.submitLeaveRequest')} onClick={onLeaveRequest} />
        <Button type="outline-primary" label={t('leaveCalender.cancel')} onClick={onClose} />
      </div>
    </ModalPopupV2>
  );
}
