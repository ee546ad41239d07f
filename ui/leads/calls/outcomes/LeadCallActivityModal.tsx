/*
 * Lets the user fill in an activity for a lead and hands the checked entry to the caller, which
 * does the saving. The form starts from the row, the outcome and the note written during the call;
 * from then on the draft holds what is typed, and the note is passed back to the lead as well.
 * Saving by button or by Enter takes the same path: the days are checked, then either a fault is
 * shown at its field or `onConfirm` gets the entry.
 */
import { useEffect, useRef, useState, type ComponentProps, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast } from '@/core/feedback/toasts';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { LeadActivity } from '@/core/types/lead';
import { ActivityForm } from '@/leads/editor/ActivityForm';
import { emptyActivity } from '@/leads/editor/emptyActivity';
import { callStatusText, type LeadCallRow, type LeadCallStatus } from '@/core/rules/leadCall';
import { utcToday } from '@/core/rules/callDays';
import type { LeadNote } from '../saving/useLeadNote';
import { firstEntry, type ActivityEntry } from './activityEntry';

const entries = draftsOf<ActivityEntry>();

interface Props {
  row: LeadCallRow;
  /** The outcome to record; without it the activity is of no particular kind. */
  status?: LeadCallStatus;
  leadStatuses: readonly CrmStatus[];
  /** Written during the call, it stays with the lead when the dialog is left. */
  note: LeadNote;
  /** The caller saves the entry and closes the dialog. */
  onConfirm: (entry: ActivityEntry) => void;
  onCancel: () => void;
  isSaving: boolean;
}

/** Records a call's outcome together with what was agreed and when to call next. */
export function LeadCallActivityModal({
  row,
  status,
  leadStatuses,
  note,
  onConfirm,
  onCancel,
  isSaving,
}: Props) {
  const { t } = useTranslation();
  // Fixed at the first render, because `note.value` changes with the typing below while the
  // starting text must stay comparable.
  const [written] = useState(note.value.note);
  const [start] = useState(() => firstEntry(row, status, written, t));
  const draft = useStartedDraft(entries, 'new', () => start);
  const activity = draft.value;
  const change = ({ note: text = '', ...typed }: LeadActivity) => {
    // A template that the user left alone must not become the lead's own note. If nothing was
    // written and the form starts with a template, adding a word stores the whole text, and
    // deleting that word again stores the empty note.
    if (text !== activity.note) note.type(() => ({ note: text === start.note ? written : text }));
    draft.fillIn((old) => ({ ...old, note: text }));
    draft.type((old) => ({
      ...old,
      activityDate: typed.activityDate,
      nextAction: typed.nextAction ?? '',
      nextActionDate: typed.nextActionDate ?? '',
      leadStatusId: typed.leadStatusId ?? undefined,
    }));
  };
  const form = useRef<HTMLDivElement>(null);

  // The one thing that nobody but the user knows; a day that has passed is none to call again.
  useEffect(() => {
    // Days are "YYYY-MM-DD", so comparing them as text compares them in time. An empty day is
    // smaller than any other and gets the focus too.
    if (start.nextActionDate < utcToday())
      form.current?.querySelector<HTMLElement>('[name="nextActionDate"]')?.focus();
  }, [start]);

  // The refused value is kept with the fault, which is shown only while the field still holds that
  // value. Choosing another day therefore hides it without any reset.
  const [fault, setFault] = useState<ComponentProps<typeof ActivityForm>['fault'] & { day?: string }>();
  const refuse = (field: 'activityDate' | 'nextActionDate', why: string) => {
    setFault({ field, why, day: activity[field] });
    showErrorToast(why);
  };
  // Holds the `save` of the latest render. The delayed call in `saveByEnter` needs it, since the
  // `save` of its own render would still see the day as it was before the key was pressed.
  const newestSave = useRef<() => void>(undefined);
  const save = () => {
    if (isSaving || goToWrongDay()) return;
    const { activityDate, nextActionDate, nextAction, note, leadStatusId } = activity;
    // One fault at a time, in this order. The empty day must be tested before the past one, as it
    // would also count as past.
    if (!activityDate) refuse('activityDate', t('leadCalls.quickUpdate.activityDateRequired'));
    else if (!nextActionDate) refuse('nextActionDate', t('leadCalls.errors.NextActionDateRequired'));
    else if (nextActionDate < utcToday())
      refuse('nextActionDate', t('leadCalls.errors.NextActionDateInPast'));
    else {
      // The lead's status goes along only when there is one; otherwise the key is absent rather
      // than undefined.
      const entry = { activityDate, nextActionDate, nextAction, note };
      onConfirm(leadStatusId ? { ...entry, leadStatusId } : entry);
    }
  };
  // Without a dependency list this runs after every render, which keeps the ref current.
  useEffect(() => {
    newestSave.current = save;
  });
  const saveByEnter = (event: KeyboardEvent) => {
    // Enter keeps its own meaning in text areas, where it breaks the line, and in comboboxes,
    // where it picks an option. The Enter that ends an input method's composition is no wish to
    // save either.
    const isField = (event.target as HTMLElement).matches('input:not([role="combobox"])');
    if (event.key !== 'Enter' || !isField || event.nativeEvent.isComposing) return;
    event.preventDefault();
    // A day field takes over with the same key what was typed in it.
    setTimeout(() => newestSave.current?.());
  };
  const company = row.companyName;
  return (
    <SideModal
      title={
        status === undefined
          ? t('leadCalls.quickUpdate.addActivityTitle', { company })
          : t('leadCalls.quickUpdate.activityTitle', { status: t(callStatusText(status)), company })
      }
      onOkClick={save}
      onClose={draft.closeWith(onCancel)}
      isLoading={isSaving}
    >
      <div ref={form} onKeyDown={saveByEnter}>
        <ActivityForm
          activityData={{ ...emptyActivity(), leadId: row.leadId, ...activity }}
          setActivity={change}
          leadData={{ statusId: row.statusId }}
          leadStatuses={leadStatuses}
          fault={fault && activity[fault.field] === fault.day ? fault : undefined}
        />
      </div>
    </SideModal>
  );
}
