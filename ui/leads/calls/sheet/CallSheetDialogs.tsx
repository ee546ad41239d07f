import { useEffect, useState, useSyncExternalStore, type ComponentProps } from 'react';
import { lateComponent } from '@/core/controls/display/lateComponent';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { CrmStatus } from '@/core/types/crmStatus';
import { LeadCallDrawer } from '../drawer/LeadCallDrawer';
import type { LeadCallRow, LeadCallStatus } from '@/core/rules/leadCall';
import { TemporaryAssignModal } from '@/leads/calls/lending/TemporaryAssignModal';
import type { ActivityEntry } from '../outcomes/activityEntry';
import { LeadCallActivityModal } from '../outcomes/LeadCallActivityModal';
import { LeadCallHistoryModal } from '../outcomes/LeadCallHistoryModal';
import { leadChanges } from '../saving/LeadChanges';
import { useLeadNote } from '../saving/useLeadNote';

const LeadContainer = lateComponent(
  async () => (await import('@/leads/editor/LeadContainer')).LeadContainer,
  () => <LoadingSpinner />,
);

const PRELOAD_DELAY = 400;

/** The editor reads the lead once the server has what was just typed in the drawer, and holds no older values. */
function SavedLead(props: { id: number; onClose: () => void }) {
  const isSaving = useSyncExternalStore(
    leadChanges.subscribe,
    () => leadChanges.statusOf(props.id) === 'saving',
  );
  const [isReady, setReady] = useState(!isSaving);
  if (!isSaving && !isReady) setReady(true);
  return isReady ? <LeadContainer {...props} /> : <LoadingSpinner />;
}

type ActivityProps = Omit<ComponentProps<typeof LeadCallActivityModal>, 'note' | 'onConfirm'>;

/** The note on the call ends when it is stored with the activity. */
function RowActivity(props: ActivityProps & { onConfirm: (entry: ActivityEntry) => Promise<boolean> }) {
  const note = useLeadNote(props.row.leadId);
  const confirm = (entry: ActivityEntry) => void note.save({ add: () => props.onConfirm(entry) }, Boolean);
  return <LeadCallActivityModal {...props} note={note} onConfirm={confirm} />;
}

export type OpenDialog =
  | { kind: 'drawer' | 'history' | 'lend' | 'lead'; row: LeadCallRow }
  /** Without a status an activity of no particular kind. */
  | { kind: 'activity'; row: LeadCallRow; status?: LeadCallStatus };

interface Props {
  dialog: OpenDialog | undefined;
  leadStatuses: readonly CrmStatus[];
  isSaving: boolean;
  onRowChanged: (row: LeadCallRow) => void;
  onActivityConfirm: (
    row: LeadCallRow,
    status: LeadCallStatus | undefined,
    entry: ActivityEntry,
  ) => Promise<boolean>;
  onActivityCancel: (row: LeadCallRow) => void;
  onLeadGone: (leadId: number) => void;
  /** Closes this dialog only when one is given. */
  onClose: (dialog?: OpenDialog) => void;
  /** The list itself may have changed. */
  onReload: () => void;
}

/** What a row of the call sheet opens, drawn over the sheet. */
export function CallSheetDialogs({ dialog, onClose, onReload, ...on }: Props) {
  useEffect(() => {
    // The list itself is drawn first. Keys pressed while the editor's code comes would act on the row.
    const timer = setTimeout(() => void LeadContainer.preload(), PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, []);
  if (!dialog) return null;
  const { kind, row } = dialog;
  const { leadId } = row;
  if (kind === 'drawer') {
    return (
      <LeadCallDrawer
        key={leadId}
        row={row}
        onChange={on.onRowChanged}
        onGone={on.onLeadGone}
        onClose={() => onClose()}
      />
    );
  }
  if (kind === 'history') return <LeadCallHistoryModal row={row} onClose={() => onClose()} />;
  if (kind === 'lend') {
    return (
      <TemporaryAssignModal
        key={leadId}
        row={row}
        onClose={(changed) => {
          onClose(dialog);
          if (changed) onReload();
        }}
      />
    );
  }
  if (kind === 'lead') {
    return (
      <SavedLead
        id={leadId}
        onClose={() => {
          onClose();
          onReload();
        }}
      />
    );
  }
  const status = 'status' in dialog ? dialog.status : undefined;
  return (
    <RowActivity
      key={`${leadId} ${status}`}
      row={row}
      status={status}
      leadStatuses={on.leadStatuses}
      isSaving={on.isSaving}
      onConfirm={(entry) => on.onActivityConfirm(row, status, entry)}
      onCancel={() => on.onActivityCancel(row)}
    />
  );
}
