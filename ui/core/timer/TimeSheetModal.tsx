/*
 * Asks for a time entry, sends it and reports the outcome. What is typed lives in a draft, filed
 * by task and by whether a timer supplied the time. The draft hands out the request id, under
 * which the entry is first noted through onSending and then sent. Success closes the dialog, tells
 * the caller and empties the draft; after a failure the dialog stays open with its contents.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '../api/replyBodies';
import { saveTimesheet } from '../api/timesheetService';
import { showErrorToast, showSuccessToast, showWarningToast } from '../feedback/toasts';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { succeeded } from '../http/apiEnvelope';
import { logFailure } from '../log/logFailure';
import { useStartedDraft } from '../records/useDraft';
import type { NewTimesheetEntry } from '../types/timesheetEntry';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { begunEntries, kindOfEntry } from './begunEntries';
import { emptyTimeSheet, timeSheetEntryOf } from './timeSheetEntry';
import { TimeSheetForm, type TimeSheetFormState } from './TimeSheetForm';

export interface TimeSheetPrefill {
  hours: number;
  minutes: number;
  description: string;
  startDate: string;
}

interface Props {
  title?: string;
  timeSheetVal?: TimeSheetPrefill;
  closeModal: () => void;
  selectedTaskId: number;
  /** Called after a saved entry, once the dialog is closed. */
  saveCallback?: () => void;
  /**
   * Called just before the request leaves, so that a later page can send the same entry again
   * under the same id.
   */
  onSending?: (entry: NewTimesheetEntry, requestId: string) => void;
  /**
   * Called for a refusal too, but not while it is in doubt whether the entry arrived.
   */
  onAnswered?: () => void;
}

export function TimeSheetModal(props: Props) {
  const { timeSheetVal, closeModal, selectedTaskId, saveCallback, onSending, onAnswered } = props;
  const { t } = useTranslation();
  const of = kindOfEntry(selectedTaskId, timeSheetVal !== undefined);
  // A stopped timer's time is gone with the dialog; a minute is what it offers at least.
  const isMeasured = timeSheetVal !== undefined && timeSheetVal.hours * 60 + timeSheetVal.minutes > 1;
  // The prefill is spread last, so its values win over the empty sheet's.
  const start = () => ({ ...emptyTimeSheet(), ...timeSheetVal });
  // With isMeasured the draft counts as worth asking about before anyone has typed: 1 hour 2
  // minutes gives 62, which is above 1.
  const draft = useStartedDraft(begunEntries, of, start, isMeasured);
  const form = draft.value;
  const { busy, run } = useOneAtATime();

  const save = async () => {
    const entry = timeSheetEntryOf(form, selectedTaskId);
    // Written as a negation so that NaN is turned away along with zero and negative times.
    if (!(entry.timeSpent > 0)) return showWarningToast(t('timeSheetTab.warningToast'));
    try {
      const add = (_: TimeSheetFormState, requestId: string) => {
        onSending?.(entry, requestId);
        return saveTimesheet(entry, requestId);
      };
      const reply = await draft.save({ add }, replySucceeded);
      // In doubt, the note of the sending stays, and settleInterruptedSave can take it up on the
      // next page.
      if (!reply?.data?.isInDoubt) onAnswered?.();
      if (!succeeded(reply?.data)) {
        return showErrorToast(reply?.data?.error || t('timeSheetTab.addErrorToast'));
      }
      showSuccessToast(t('timeSheetTab.saveSuccessToast'));
      // The timer goes with the dialog before saveCallback has the task read again. The draft is
      // emptied last, so that the next entry starts blank.
      closeModal();
      saveCallback?.();
      draft.become(of, emptyTimeSheet);
    } catch (error) {
      // A request that throws never gets to closeModal, so the dialog and the measured time
      // remain.
      logFailure('Saving the time entry failed:', error);
    }
  };

  return (
    <ModalPopupV2
      title={props.title ?? t('timeSheet.addTimesheet')}
      isLoading={busy}
      onOkClick={() => void run(save)}
      onCancelClick={draft.closeWith(closeModal)}
    >
      <TimeSheetForm timeSheet={form} formChange={draft.change} />
    </ModalPopupV2>
  );
}
