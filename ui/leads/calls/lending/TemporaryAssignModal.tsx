/*
 * Dialog that lends one lead to another user for a chosen day, or gives a lent lead back. Both
 * actions go through `send`, which hands the request to `run`, then shows a success toast and
 * closes with `true`; a failure shows an error and leaves the dialog open with its entries. The
 * owner is worked out from the row, so that they are named in the hint and can't be picked as
 * borrower.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '@/core/controls/buttons/Button';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { DayInput } from '@/core/controls/fields/DayInput';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useTaskLookups } from '@/tasks/door';
import { utcToday } from '@/core/rules/callDays';
import { LeadCallAssignmentType, type LeadCallRow } from '@/core/rules/leadCall';
import { useLeadCallErrors } from '@/leads/calls/leadCallErrors';
import { removeTemporaryAssignment, temporaryAssignLead } from '@/leads/calls/leadCallService';
import { UserDropdownV2 } from './UserDropdownV2';
import './assignDialogs.css';

interface Props {
  row: LeadCallRow;
  /** True when the lead was lent or given back, also by a request that ends after the dialog was closed. */
  onClose: (changed: boolean) => void;
}

/** Lends a lead to another sales person for a day. */
export function TemporaryAssignModal({ row, onClose }: Props) {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const { users } = useTaskLookups();
  const { busy, run } = useOneAtATime();
  const [assigneeId, setAssigneeId] = useState<number>();
  // Passed as a function, so React calls it for the first render only and later renders keep the
  // date that was picked.
  const [date, setDate] = useState(utcToday);

  const { leadId, assignmentId } = row;
  // The original owner comes first. `||` also passes over 0: an original owner of 0 with an
  // `ownerUserId` of 7 gives 7.
  const ownerId = row.originalOwnerUserId || row.ownerUserId;
  const owner = row.originalOwnerUserName || row.ownerUserName || '-';
  // With owner 7 and users 3, 7 and 9, the dropdown gets 3 and 9. The memo keeps the array the
  // same between renders, which the memo inside `UserDropdownV2` depends on.
  const others = useMemo(() => users.filter(({ id }) => id !== ownerId), [users, ownerId]);
  const isLent = row.assignmentType === LeadCallAssignmentType.Temporary;

  // Takes the request as a function, so nothing is sent before `run` starts the work.
  const send = (request: () => Promise<unknown>, doneText: string) =>
    void run(async () => {
      try {
        await request();
        showSuccessToast(doneText);
        onClose(true);
      } catch (failure) {
        showError(failure);
      }
    });
  const save = () => {
    if (assigneeId === undefined) showErrorToast(t('leadCalls.tempAssign.selectAssignee'));
    else {
      const request = { leadId, assigneeUserId: assigneeId, date };
      send(() => temporaryAssignLead(request), t('leadCalls.tempAssign.assigned'));
    }
  };
  const remove = () => {
    // Without an assignment id there is nothing to give back, so no request is sent.
    if (assignmentId) send(() => removeTemporaryAssignment(assignmentId), t('leadCalls.tempAssign.removed'));
  };

  return (
    <ModalPopupV2
      title={t('leadCalls.tempAssign.title', { company: row.companyName })}
      isLoading={busy}
      onOkClick={save}
      onCancelClick={() => onClose(false)}
    >
      <div className="assign-dialog">
        <p className="assign-hint">{t('leadCalls.tempAssign.hint', { owner })}</p>
        {isLent && (
          <p className="assign-current">
            {t('leadCalls.tempAssign.currentlyWith', { user: row.assignedToUserName || '-' })}
            <Button
              type="outline-primary"
              label={t('leadCalls.tempAssign.remove')}
              disabled={busy}
              onClick={remove}
            />
          </p>
        )}
        <LabelledField label={t('leadCalls.tempAssign.assignee')} htmlFor="lend-assignee" isRequired>
          <UserDropdownV2
            id="lend-assignee"
            users={others}
            selectedValue={assigneeId}
            onChange={({ value }) => setAssigneeId(value)}
          />
        </LabelledField>
        <LabelledField label={t('leadCalls.tempAssign.date')} htmlFor="lend-date">
          <DayInput
            id="lend-date"
            className="form-control"
            min={utcToday()}
            value={date}
            onChange={(event) => setDate(event.target.value)}
          />
        </LabelledField>
      </div>
    </ModalPopupV2>
  );
}
