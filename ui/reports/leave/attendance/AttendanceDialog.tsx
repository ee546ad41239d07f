/*
 * Edits the attendance of one user on one day in a form that starts from the given record or from
 * proposed times. Saving reads the day again, lays the entries over what is stored now, and then
 * updates or creates. Deleting asks first and runs beside the form with its own busy state. Both
 * ways end in finish, which tells the owner to read anew and closes, while a failure leaves the
 * dialog open with its entries.
 */
import { useTranslation } from 'react-i18next';
import { deleteAttendance, saveAttendance, updateAttendance } from '@/core/api/attendanceService';
import { wasAccepted } from '@/core/api/replyBodies';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { confirmDialog } from '@/core/feedback/dialogs';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import type { Lay } from '@/core/records/useDraft';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { Attendance } from '@/core/types/attendance';
import { readAttendance, recordOnDay } from './attendanceRecords';
import { checkTimes, startValues, toAttendance, type AttendanceValues } from './attendanceValues';
import { DateTimeInput } from './DateTimeInput';
import './AttendanceDialog.css';

interface Props {
  userId: number;
  /** "YYYY-MM-DD" */
  date: string;
  existingAttendance?: Attendance;
  onSuccess: () => void;
  onClose: () => void;
}

const drafts = draftsOf<AttendanceValues>(undefined, {
  labels: {
    checkInTime: 'leaveCalender.checkinTime',
    checkInLocation: 'leaveCalender.checkinLocation',
    checkOutTime: 'leaveCalender.checkoutTime',
    checkOutLocation: 'leaveCalender.checkoutLocation',
    notes: 'leaveCalender.notes',
  },
});

const PLACES = 'Office, Remote, etc.';

/** Marks, corrects or deletes one user's attendance on one day. */
export function AttendanceDialog({ userId, date, existingAttendance, onSuccess, onClose }: Props) {
  const { t } = useTranslation();
  // Decides between correcting and marking: the titles, the button texts, the success message and
  // the delete button all follow from it. Saving does not rely on it but takes the id from a fresh
  // reading.
  const id = existingAttendance?.id;
  const deleting = useOneAtATime();
  const finish = () => {
    onSuccess();
    onClose();
  };
  // Stands behind the form's change and answers with a reply in each case of failure it can
  // explain, so that the form judges success in one place, isSaved.
  const store = async (lay: Lay<AttendanceValues>) => {
    try {
      const stored = await readAttendance(userId, date, date);
      // An unreadable day must not pass for an empty one: the save would then create a second
      // record beside the one it could not see. A day read as empty is a list, and goes on.
      if (!stored) return notSavedUnread();
      // A time that is only proposed here never replaces one at which the user has come or gone meanwhile.
      const newest = recordOnDay(stored, date) ?? existingAttendance;
      // Opened on an empty day but saved after a record 7 has appeared there, the form updates 7
      // instead of creating another. If the day no longer shows a record, the one the dialog was
      // opened with still gives the id.
      const known = newest?.id;
      // The base is built from the newest record, so the merge starts from stored values and not
      // from those at opening. If lay gives nothing back, record stays undefined and no call is
      // made.
      const merged = lay(startValues(date, newest));
      const record = merged && toAttendance(merged, userId, known);
      return record && (await (known ? updateAttendance(known, record) : saveAttendance(record)));
    } catch (error) {
      logFailure('Saving the attendance failed:', error);
      // Shaped like a refusal by the server, so a thrown error takes the same path through isSaved
      // as a rejected save.
      return { data: { success: false, errorMessage: t('attendance.erroeErrorToast') } };
    }
  };
  const form = useRecordForm<AttendanceValues>({
    start: () => startValues(date, existingAttendance),
    drafts,
    source: id,
    check: (values) => checkTimes(values, t),
    change: (_id, lay) => store(lay),
    isSaved: (reply) => {
      // The reply's flag is accepted under either spelling, and only a true boolean counts. A
      // missing reply or body becomes an empty object and so reads as not saved.
      const { success, sucess } = (reply?.data ?? {}) as { success?: boolean; sucess?: boolean };
      return success === true || sucess === true;
    },
    savedText: id ? t('attendance.updateSuccessToast') : t('attendance.markedSuccessToast'),
    failedText: t('attendance.processAttendanceErrorToast'),
    toastsReasons: true,
    onSaved: finish,
  });

  // Nothing is sent before the user has confirmed. A refusal and a thrown error both show a
  // message and skip finish, so the dialog stays open and the owner does not read anew.
  const remove = async () => {
    const isSure = await confirmDialog({
      title: t('attendance.deleteTitle'),
      text: t('attendance.deleteText'),
      icon: 'warning',
      confirmText: 'Delete',
      cancelText: 'Cancel',
      danger: true,
    });
    if (!isSure) return;
    // The delete button is drawn only with an id; this check also narrows the type, so the call
    // below gets a number.
    if (!id) return showErrorToast(t('attendance.deleteRecordErrorToast'));
    try {
      const reply = await deleteAttendance(id);
      if (!wasAccepted(reply))
        return showErrorMessages(reply?.data?.errorMessage, t('attendance.deleteErrorToast'));
      showSuccessToast(t('attendance.deleteSuccessToast'));
      finish();
    } catch (error) {
      logFailure('Deleting the attendance failed:', error);
      showErrorToast(t('attendance.errorDeletingErrorToast'));
    }
  };

  // Closing by hand asks the form first, as entries could be lost. After a save or a deletion
  // finish calls onClose directly, without that question.
  const close = async () => {
    if (await form.mayClose()) onClose();
  };
  const isBusy = form.busy || deleting.busy;
  // The date and time control reports a plain string and not an input event, so its value is set
  // by field name; the place fields below can pass their events straight to form.change.
  const timeField = (name: 'checkInTime' | 'checkOutTime', label: string, isRequired = false) => (
    <RecordField form={form} name={name} label={label} isRequired={isRequired}>
      {(control) => (
        <DateTimeInput
          {...control}
          label={label}
          required={isRequired}
          value={form.values[name]}
          onChange={(value) => form.set({ [name]: value })}
        />
      )}
    </RecordField>
  );
  const placeField = (name: 'checkInLocation' | 'checkOutLocation', label: string) => (
    <RecordField form={form} name={name} label={label}>
      {(control) => (
        <input
          {...control}
          className="form-control"
          placeholder={PLACES}
          value={form.values[name]}
          onChange={form.change}
        />
      )}
    </RecordField>
  );
  return (
    <ModalPopupV2
      title={id ? t('leaveCalender.editAttendance') : 'Mark Attendance'}
      hideOk
      isLoading={isBusy}
      onCancelClick={() => void close()}
    >
      <form
        className="attendance-form"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          // Keeps a save from starting while a deletion is under way, which could write to the
          // record being removed.
          if (!deleting.busy) form.submit();
        }}
      >
        {timeField('checkInTime', t('leaveCalender.checkinTime'), true)}
        {placeField('checkInLocation', t('leaveCalender.checkinLocation'))}
        {timeField('checkOutTime', t('leaveCalender.checkoutTime'))}
        {placeField('checkOutLocation', t('leaveCalender.checkoutLocation'))}
        <RecordField
          form={form}
          name="notes"
          label={t('leaveCalender.notes')}
          rows={3}
          placeholder={t('leaveCalender.placeholderInformation')}
        />
        <div className="attendance-form-buttons">
          {!!id && (
            <DeleteIconButton title="Delete attendance record" onClick={() => void deleting.run(remove)} />
          )}
          <button
            type="submit"
            className="button button-primary"
            disabled={isBusy}
            aria-busy={form.busy}
            title={id ? 'Update attendance record' : 'Save attendance'}
          >
            {id ? t('leaveCalender.update') : 'Save'}
          </button>
        </div>
      </form>
    </ModalPopupV2>
  );
}
