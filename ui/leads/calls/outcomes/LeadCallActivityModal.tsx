import { useEffect, useRef, useState, type ComponentProps, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast } from '@/core/feedback/toasts';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import type { CrmStatus } from '@/core/types/crmStatus';
import { ActivityForm } from '@/leads/editor/ActivityForm';
import { emptyActivity } from '@/leads/editor/emptyActivity';
import { callStatusText, type LeadCallRow, type LeadCallStatus } from '@/core/rules/leadCall';
import { utcToday } from '@/core/rules/callDays';
import { keepNoteDraft } from '../saving/noteDrafts';
import { firstEntry, type ActivityEntry } from './activityEntry';

interface Props {
  row: LeadCallRow;
  /** The outcome to record; without it the activity is of no particular kind. */
  status?: LeadCallStatus;
  leadStatuses: readonly CrmStatus[];
  initialNote?: string;
  /** The caller saves the entry and closes the dialog. */
  onConfirm: (entry: ActivityEntry) => void;
  /** Receives the note that the user has written meanwhile. */
  onCancel: (note?: string) => void;
  isSaving: boolean;
}

/** Records a call's outcome together with what was agreed and when to call next. */
export function LeadCallActivityModal({
  row,
  status,
  leadStatuses,
  initialNote,
  onConfirm,
  onCancel,
  isSaving,
}: Props) {
  const { t } = useTranslation();
  const [start] = useState(() => firstEntry(row, status, initialNote, t));
  const [drafted] = useState(initialNote ?? '');
  const [activity, setActivity] = useState(() => ({ ...emptyActivity(), leadId: row.leadId, ...start }));
  const form = useRef<HTMLDivElement>(null);

  // The one thing that nobody but the user knows; a day that has passed is none to call again.
  useEffect(() => {
    if (start.nextActionDate < utcToday())
      form.current?.querySelector<HTMLElement>('[name="nextActionDate"]')?.focus();
  }, [start]);

  const [fault, setFault] = useState<ComponentProps<typeof ActivityForm>['fault'] & { day?: string }>();
  const refuse = (field: 'activityDate' | 'nextActionDate', why: string) => {
    setFault({ field, why, day: activity[field] });
    showErrorToast(why);
  };
  const newestSave = useRef<() => void>(undefined);
  const save = () => {
    if (isSaving || goToWrongDay()) return;
    const { activityDate, nextActionDate, nextAction, note, leadStatusId } = activity;
    if (!activityDate) refuse('activityDate', t('leadCalls.quickUpdate.activityDateRequired'));
    else if (!nextActionDate) refuse('nextActionDate', t('leadCalls.errors.NextActionDateRequired'));
    else if (nextActionDate < utcToday())
      refuse('nextActionDate', t('leadCalls.errors.NextActionDateInPast'));
    else {
      const entry = { activityDate, nextActionDate, nextAction, note };
      onConfirm(leadStatusId ? { ...entry, leadStatusId } : entry);
    }
  };
  useEffect(() => {
    newestSave.current = save;
  });
  const saveByEnter = (event: KeyboardEvent) => {
    const isField = (event.target as HTMLElement).matches('input:not([role="combobox"])');
    if (event.key !== 'Enter' || !isField || event.nativeEvent.isComposing) return;
    event.preventDefault();
    // A day field takes over with the same key what was typed in it.
    setTimeout(() => newestSave.current?.());
  };
  const { note, nextAction, nextActionDate, activityDate, leadStatusId } = activity;
  // The note stays with the lead; everything else would be gone.
  const isUnsaved = !isSameRecord(
    { ...start, nextAction, nextActionDate, activityDate, leadStatusId },
    start,
  );
  const cancel = useAskBeforeClose(isUnsaved, () => onCancel(note === start.note ? undefined : note));

  const company = row.companyName;
  return (
    <SideModal
      title={
        status === undefined
          ? t('leadCalls.quickUpdate.addActivityTitle', { company })
          : t('leadCalls.quickUpdate.activityTitle', { status: t(callStatusText(status)), company })
      }
      onOkClick={save}
      onClose={cancel}
      isLoading={isSaving}
    >
      <div ref={form} onKeyDown={saveByEnter}>
        <ActivityForm
          activityData={activity}
          setActivity={(changed) => {
            // Written during a call, it outlasts the window.
            if (changed.note !== note)
              keepNoteDraft(row.leadId, changed.note === start.note ? drafted : changed.note);
            setActivity({
              ...changed,
              nextActionDate: changed.nextActionDate ?? '',
              leadStatusId: changed.leadStatusId ?? undefined,
            });
          }}
          leadData={{ statusId: row.statusId }}
          leadStatuses={leadStatuses}
          fault={fault && activity[fault.field] === fault.day ? fault : undefined}
        />
      </div>
    </SideModal>
  );
}
