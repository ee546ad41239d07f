/*
 * Turns what the user picks on a call row into a saved change or an open dialog. Outcomes that
 * need a follow-up date go through the activity dialog; the others are saved at once. Every save
 * passes through runRowAction, which allows one at a time for a lead, applies the returned row and
 * reports failures. The dialog is closed after a successful save and stays open after a failed
 * one.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { CrmStatus } from '@/core/types/crmStatus';
import { callStatusText, LeadCallStatus, needsFollowUpDate, type LeadCallRow } from '@/core/rules/leadCall';
import { useLeadCallErrors } from '../leadCallErrors';
import { addLeadCallActivity, updateLeadCallStatus, updateLeadStatus } from '../leadCallService';
import { toActivityInput, type ActivityEntry } from '../outcomes/activityEntry';
import type { OpenDialog } from './CallSheetDialogs';
import type { RowCallbacks } from './CallSheetRow';
import { useRowActions, type RowActionOwner } from './useRowActions';

interface Owner extends RowActionOwner {
  leadStatuses: readonly CrmStatus[];
}

/** What the user does on the rows, and the dialog that is open for one of them. */
export function useOutcomes({ leadStatuses, ...owner }: Owner) {
  const { t } = useTranslation();
  const showError = useLeadCallErrors();
  const [dialog, setDialog] = useState<OpenDialog>();
  /** With a dialog only that one: a late reply must not close the next. */
  const closeDialog = useCallback((closed?: OpenDialog) => {
    setDialog((open) => {
      // Dialogs are told apart by kind and lead. If the history of lead 5 has ended but the drawer
      // of lead 5 is open by now, the drawer stays.
      const isOther = closed && (open?.kind !== closed.kind || open.row.leadId !== closed.row.leadId);
      return isOther ? open : undefined;
    });
  }, []);
  const rows = useRowActions(owner, showError);
  const { runRowAction, resetPills } = rows;

  // The callbacks keep their identity until the translation, the runner or the statuses change, so
  // rows that receive them need not see new props at each render.
  const callbacks = useMemo((): Required<RowCallbacks> => {
    const open = (kind: 'drawer' | 'history' | 'lend' | 'lead') => (row: LeadCallRow) =>
      setDialog({ kind, row });
    return {
      onOpen: open('drawer'),
      onOpenLead: open('lead'),
      onOpenHistory: open('history'),
      onTemporaryAssign: open('lend'),
      onAddActivity: (row) => setDialog({ kind: 'activity', row }),
      onStatusChange: (row, status) => {
        // Nothing is saved yet: the chosen status travels with the dialog and comes back through
        // confirmActivity.
        if (needsFollowUpDate(status)) {
          setDialog({ kind: 'activity', row, status });
          return;
        }
        // Each call that nobody picks up counts; any other outcome is the same twice.
        if (status === row.callStatus && status !== LeadCallStatus.NotPicked) return;
        const text = t('leadCalls.quickUpdate.saved', {
          status: t(callStatusText(status)),
          company: row.companyName,
        });
        void runRowAction(row, () => updateLeadCallStatus(row, { callStatus: status }), text);
      },
      onLeadStatusChange: (row, statusId) => {
        // A lead without a status counts as 0, so choosing 0 for it changes nothing and sends no
        // request.
        if (statusId === (row.statusId ?? 0)) return;
        const name = leadStatuses.find(({ id }) => id === statusId)?.name ?? '';
        const text = t('leadCalls.leadStatus.updated', { status: name });
        void runRowAction(row, () => updateLeadStatus(row.leadId, statusId), text);
      },
    };
  }, [t, runRowAction, leadStatuses]);

  const confirmActivity = async (
    row: LeadCallRow,
    status: LeadCallStatus | undefined,
    entry: ActivityEntry,
  ) => {
    const company = row.companyName;
    // This is called inside the operation, not before it, so a failure while the input is built is
    // reported by runRowAction and the lead is already marked busy.
    const toInput = () => toActivityInput(row, status, entry, t);
    // Without a status only an activity is added. With one, the status and the activity's fields
    // go out in a single request, so neither is stored without the other being sent. The result is
    // false also when another change of this lead is still running.
    const isDone =
      status === undefined
        ? await runRowAction(
            row,
            async () => addLeadCallActivity(row, await toInput()),
            t('leadCalls.quickUpdate.activitySaved', { company }),
          )
        : await runRowAction(
            row,
            async () => updateLeadCallStatus(row, { callStatus: status, ...(await toInput()) }),
            t('leadCalls.quickUpdate.saved', { status: t(callStatusText(status)), company }),
          );
    if (isDone) closeDialog();
    return isDone;
  };
  const cancelActivity = (row: LeadCallRow) => {
    // The pill may still show the status that was picked but never saved; raising the row's epoch
    // makes it show the row's own value again.
    resetPills(row.leadId);
    closeDialog();
  };

  return { ...rows, showError, dialog, closeDialog, callbacks, confirmActivity, cancelActivity };
}
