/*
 * Dialog that hands a number of leads matching the filters to one user for a day. The entries live
 * in a draft, and each render builds one request from them that serves both the count of matching
 * leads and the save. `assign` checks the entries, saves through the draft and reads the reply: a
 * refusal shows its messages, no assigned lead keeps the dialog open, and otherwise it closes with
 * `true`.
 */
import { useTranslation } from 'react-i18next';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { DayInput } from '@/core/controls/fields/DayInput';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { replySucceeded } from '@/core/api/replyBodies';
import { showErrorToast, showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { useTaskLookups } from '@/tasks/door';
import { utcToday } from '@/core/rules/callDays';
import { useLeadCallErrors } from '../leadCallErrors';
import { assignLeads } from '../leadCallService';
import { AssignFilterFields } from './AssignFilterFields';
import {
  DEFAULT_COUNT,
  emptyFilters,
  isRangeInvalid,
  matchMessage,
  MAX_COUNT,
  type AssignLeadsFilters,
} from './assignFilters';
import { useMatchCount } from './useMatchCount';
import { UserDropdownV2 } from '@/leads/calls/lending/UserDropdownV2';
import '@/leads/calls/lending/assignDialogs.css';

interface Assignment {
  assigneeId?: number;
  date: string;
  /**
   * Kept as typed, so the box can be empty or half filled in; it becomes a number on each render.
   */
  countText: string;
  filters: AssignLeadsFilters;
}
/**
 * Made once for the module, so each mount of the dialog works on the same store, under the key
 * 'new'.
 */
const assignments = draftsOf<Assignment>();

/** Hands leads of a chosen kind over to a sales person; `onClose` learns whether any were. */
export function AssignLeadsModal({ onClose }: { onClose: (changed: boolean) => void }) {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const { users } = useTaskLookups();
  const { busy, run } = useOneAtATime();
  const draft = useStartedDraft(assignments, 'new', (): Assignment => ({
    date: utcToday(),
    countText: String(DEFAULT_COUNT),
    filters: emptyFilters,
  }));
  const { assigneeId, date, countText, filters } = draft.value;
  // Merges into the value that `type` hands in, so fields that aren't named stay as they are.
  const set = (fields: Partial<Assignment>) => draft.type((old) => ({ ...old, ...fields }));

  // An empty box gives 0 and "2.5" stays 2.5; `assign` refuses both.
  const count = Number(countText);
  // Until someone is picked the assignee is 0, so matching leads can be counted before that.
  // `assign` stops on an undefined assignee, so this 0 doesn't reach the save.
  const request = { ...filters, assigneeUserId: assigneeId ?? 0, count, date };
  const [available, setAvailable] = useMatchCount(request);
  const match = matchMessage(filters, available, count, t);

  const assign = async () => {
    // The first fault found is the only one told: with no assignee and a count of 0, the toast
    // asks for the assignee. Counts from 1 to `MAX_COUNT` pass, both ends included.
    const fault =
      assigneeId === undefined
        ? t('leadCalls.tempAssign.selectAssignee')
        : !(Number.isInteger(count) && count >= 1 && count <= MAX_COUNT)
          ? t('leadCalls.errors.InvalidCount')
          : isRangeInvalid(filters)
            ? t('leadCalls.assign.invalidStrikeRange')
            : undefined;
    if (fault) {
      showErrorToast(fault);
      return;
    }
    try {
      const reply = await draft.save(
        { add: (_, requestId) => assignLeads(request, requestId) },
        replySucceeded,
      );
      // A refusal can come back as a reply instead of an exception, so it is tested here; what is
      // thrown goes to the `catch` below. Either way the dialog stays open.
      if (!replySucceeded(reply))
        return showErrorMessages(reply?.data.errorMessage, t('leadCalls.errors.Generic'));
      // A reply without a model counts as 0 assigned and takes the next branch.
      const { assigned = 0 } = reply?.data.model ?? {};
      if (assigned === 0) {
        showInfoToast(t('leadCalls.assign.noneAssigned'));
        // Makes `matchMessage` warn that nothing matches, in line with what the save just found.
        setAvailable(0);
        return;
      }
      const user = users.find(({ id }) => id === assigneeId);
      // `||` also passes over an empty full name, and a user that isn't in the list gives an empty
      // name.
      const name = user?.fullName || user?.userName || '';
      showSuccessToast(t('leadCalls.assign.assigned', { assigned, name }));
      onClose(true);
    } catch (failure) {
      showError(failure);
    }
  };

  return (
    <ModalPopupV2
      title={t('leadCalls.assign.title')}
      onOkClick={() => void run(assign)}
      onCancelClick={draft.closeWith(() => onClose(false))}
      isLoading={busy}
    >
      <div className="assign-dialog">
        <p className="assign-hint">{t('leadCalls.assign.hint')}</p>
        <div className="assign-grid">
          <LabelledField
            className="is-wide"
            label={t('leadCalls.tempAssign.assignee')}
            htmlFor="assign-assignee"
            isRequired
          >
            <UserDropdownV2
              id="assign-assignee"
              users={users}
              selectedValue={assigneeId}
              onChange={({ value }) => set({ assigneeId: value })}
            />
          </LabelledField>
          <LabelledField label={t('leadCalls.request.count')} htmlFor="assign-count" isRequired>
            <input
              id="assign-count"
              type="number"
              min={1}
              max={MAX_COUNT}
              className="form-control"
              value={countText}
              onChange={(event) => set({ countText: event.target.value })}
            />
          </LabelledField>
          <LabelledField label={t('leadCalls.tempAssign.date')} htmlFor="assign-date">
            <DayInput
              id="assign-date"
              className="form-control"
              value={date}
              min={utcToday()}
              onChange={({ target }) => target.value && set({ date: target.value })}
            />
          </LabelledField>
        </div>
        <h3>{t('leadCalls.assign.filters')}</h3>
        <AssignFilterFields filters={filters} onChange={(changed) => set({ filters: changed })} />
        <p className={match.isWarning ? 'notice is-warning' : 'notice'} role="status">
          {match.text}
        </p>
        {assigneeId === undefined && <p className="assign-hint">{t('leadCalls.assign.unownedOnlyHint')}</p>}
      </div>
    </ModalPopupV2>
  );
}
