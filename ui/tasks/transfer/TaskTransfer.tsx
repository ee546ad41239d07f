/*
 * Lets the user pick who gives and who takes, shows the giver's open work, and hands it over on a
 * click. The chosen giver drives the rest: it starts the read of the held work and narrows the
 * choices for the taker. What was read feeds the lists below, the button and the counts in the
 * question. After a transfer the taker is cleared and the work is read again, so the lists show
 * what the server now reports.
 */
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getUserTaskAssignmentStatus } from '@/core/api/userService';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { asUserOptions } from '@/core/controls/selects/asOptions';
import { LabelledField } from '@/core/controls/fields/LabelledField';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { HeldWork } from './HeldWork';
import { useTransfer } from './useTransfer';
import './TaskTransfer.css';

/** Hands all open work of one user to another. */
export function TaskTransfer() {
  const { t } = useTranslation();
  const { users } = useTaskLookups();
  const [fromId, setFromId] = useState<number>();
  const [toId, setToId] = useState<number>();
  const held = useLatestRead(fromId, async () => (await getUserTaskAssignmentStatus(fromId ?? 0))?.data);
  // Lists from before a failed read would show work that may have moved.
  const status = held.loading || held.failed ? undefined : held.data;

  // Run as an effect so that the toast comes when the read turns to failed, not at each render
  // while it stays so.
  useEffect(() => {
    if (held.failed) showErrorToast(t('tasks.loadErrorToast'));
  }, [held.failed, t]);

  // Drops options whose value is 0 or missing, such as an entry that stands for all users.
  const fromChoices = useMemo(() => asUserOptions(users).filter(({ value }) => value), [users]);
  // The giver can not be the taker: with users 1 and 2 and 1 giving, only 2 is left.
  const toChoices = useMemo(() => fromChoices.filter(({ value }) => value !== fromId), [fromChoices, fromId]);

  // The taker is cleared before the wait, so the button stays off until someone is chosen anew.
  const { isTransferring, transfer } = useTransfer(async () => {
    setToId(undefined);
    await held.reload();
  });
  // Looked up again at each render: an id that has left the choices gives undefined, and the
  // button turns off.
  const from = fromChoices.find(({ value }) => value === fromId);
  const to = toChoices.find(({ value }) => value === toId);
  // Also false while the work is loading or could not be read, since `status` is undefined then.
  // Nothing can be handed over unseen.
  const hasWork = Boolean(status?.tasks?.length || status?.schedules?.length);

  return (
    <div className="card task-transfer">
      <div className="task-transfer-choices">
        <LabelledField label={t('tasks.fromUser')} htmlFor="task-transfer-from">
          <DropdownV2
            id="task-transfer-from"
            name="fromUser"
            data={fromChoices}
            currentValue={fromId}
            disabled={isTransferring}
            onValueChange={({ value }) => {
              // The same choice again is how a failed read is tried again.
              if (value === fromId) void held.reload();
              // The taker has to go with the old giver: after 1 to 2, choosing 2 as giver would
              // otherwise leave 2 on both sides.
              setFromId(value);
              setToId(undefined);
            }}
          />
        </LabelledField>
        <LabelledField label={t('tasks.toUser')} htmlFor="task-transfer-to">
          <DropdownV2
            id="task-transfer-to"
            name="toUser"
            data={toChoices}
            currentValue={toId}
            disabled={!fromId || isTransferring}
            onValueChange={({ value }) => setToId(value)}
          />
        </LabelledField>
        <ButtonV2
          widthClass="w-auto"
          label={t(isTransferring ? 'common.transferring' : 'tasks.transfer')}
          disabled={!from || !to || !hasWork || isTransferring}
          onClick={() => from && to && status && transfer(from, to, status)}
        />
      </div>
      {held.loading && (
        <p className="empty-state" role="status">
          {t('common.loading')}
        </p>
      )}
      {status && <HeldWork status={status} />}
    </div>
  );
}
