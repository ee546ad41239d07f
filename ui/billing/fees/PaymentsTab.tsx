/*
 * Lists the fees of one task and opens the dialogs that add, edit and take receipts for them. One
 * read holds the fees; small changes are put into its data at once, and larger ones are followed
 * by a new read. Whatever alters the charges also tells the task's owner and the sheets of
 * finished tasks, so that these don't go on showing old figures. The open dialog is remembered by
 * the fee's id alone, so it gets its fee from the newest data. A fee that mirrors an invoice is
 * edited through that invoice and then brought in line with it.
 */
import Banknote from 'lucide-react/icons/banknote';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextKey } from '@/catalogue/textKey';
import { getTaskPayments, updateTaskFee } from '@/core/api/taskFeeService';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { succeeded } from '@/core/http/apiEnvelope';
import { holds } from '@/core/records/isStoredFormOf';
import type { TaskFee, TaskFeePayment } from '@/core/types/taskFee';
import { TabHeading, TabReadState } from '@/tasks/door';
import type { SavedInvoiceSummary } from '../invoices/invoiceEditorProps';
import { InvoiceContainer } from '../invoices/InvoiceContainer';
import { AddDropdownButton } from './AddDropdownButton';
import { AddPaymentModal } from './AddPaymentModal';
import { AddReceiptModal } from './AddReceiptModal';
import { FeeCard, isInvoiceMirror } from './FeeCard';
import { refreshChargedTasks } from './chargedTasks';
import { getTotalPaid } from './feeFigures';
import { feeOfInvoice } from './mirrorFee';
import { NewFee, useNewFee, type AddFeeAction } from './NewFee';

interface Props {
  taskId: number;
  clientId?: number | null;
  taskTitle?: string;
  /** Reads the task itself again. */
  fetchTask?: () => void;
}

/**
 * The menu shows these in this order; the first part says which dialog to open, the second names
 * its label.
 */
const additions: [AddFeeAction, TextKey][] = [
  ['payment', 'payments.addPayment'],
  ['advance', 'payments.addAdvance'],
  ['invoice', 'payments.addInvoice'],
  ['zohoInvoice', 'payments.addZohoInvoice'],
];

/** What the firm charges for a task, and what of it has come in. */
export function PaymentsTab(props: Props) {
  // The key makes React start afresh for another task, so a dialog left open for one task can't
  // stay open over the fees of the next.
  return <Fees key={props.taskId} {...props} />;
}

function Fees({ taskId, clientId, taskTitle, fetchTask }: Props) {
  const { t } = useTranslation();
  const newFee = useNewFee();
  // Keeps the id instead of the fee itself: after a new read the dialog shows the new figures, and
  // it disappears when the fee is no longer in the list.
  const [dialog, setDialog] = useState<{ kind: 'edit' | 'receipts'; feeId: number }>();
  const read = useLatestRead(taskId, async () => (await getTaskPayments(taskId))?.data);
  const { data: fees, reload, setData } = read;
  const close = () => setDialog(undefined);

  const tellOthers = () => {
    fetchTask?.();
    refreshChargedTasks();
  };
  // The new read is not awaited, so the task and the sheets are told while it may still be
  // running.
  const readAgain = () => {
    void reload();
    tellOthers();
  };
  // Before the fees have arrived there is nothing to change, and the data stays undefined.
  const change = (next: (fees: TaskFee[]) => TaskFee[]) => setData((old) => old && next(old));
  const dropPayment = (id: number) =>
    change((old) =>
      old.map((fee) => ({ ...fee, payments: fee.payments?.filter((payment) => payment.id !== id) })),
    );

  /** At once: until the fees are read again, the next receipt would take this one for a colleague's. */
  const addPayment = (stored: TaskFeePayment) =>
    change((old) =>
      old.map((fee) => {
        const others = (fee.payments ?? []).filter(({ id }) => id !== stored.id);
        return fee.id === stored.taskFeeId ? { ...fee, payments: [...others, stored] } : fee;
      }),
    );

  // Runs after an invoice was saved in its editor. It reads the fees first, because the stored fee
  // may have followed by then, and falls back on the shown ones if that read gives nothing. For an
  // invoice now at 250.5, a fee still at 100 is updated, while one already at 250.5 is left alone
  // and only the others are told.
  const updateMirror = async (saved: SavedInvoiceSummary) => {
    const fee = ((await reload()) ?? fees)?.find(({ invoiceId }) => invoiceId === saved.invoiceId);
    const charged = feeOfInvoice(saved);
    // Where it follows its invoice by itself, who may change the invoice alone must not be told of a failure.
    if (!fee || holds(fee, charged)) return tellOthers();
    // After a refusal the fees are read again as well, so the tab shows what is really stored.
    const reply = await updateTaskFee({ id: fee.id, ...charged });
    if (!succeeded(reply?.data)) showErrorToast(t('taskBilling.saveError'));
    readAgain();
  };

  const task = { id: taskId, clientId, title: taskTitle };
  // Undefined when no dialog is open or its fee is gone; the dialogs below are then not rendered.
  const chosen = dialog && fees?.find(({ id }) => id === dialog.feeId);
  return (
    <section>
      <TabHeading text={t('dataTabs.payments')}>
        <AddDropdownButton
          items={additions.map(([action, key]) => ({
            label: t(key),
            onClick: () => newFee.open(task, action),
          }))}
        />
      </TabHeading>
      <TabReadState read={read} />
      {fees?.length === 0 && (
        <p className="empty-state">
          <Banknote size={48} strokeWidth={1} aria-hidden />
          {t('payments.desc')}
        </p>
      )}
      {fees?.map((fee) => (
        <FeeCard
          key={fee.id}
          fee={fee}
          onReceipt={() => {
            // The dialog opens at once with the known receipts, and the read started below renews
            // them while it is open.
            setDialog({ kind: 'receipts', feeId: fee.id });
            // What a colleague has recorded by now must not be recorded again.
            void reload();
          }}
          onEdit={() => setDialog({ kind: 'edit', feeId: fee.id })}
          onDeleted={() => {
            // The deleted fee is taken out of the shown list directly, so no new read of the fees
            // is needed.
            change((old) => old.filter(({ id }) => id !== fee.id));
            tellOthers();
          }}
          onDeleteFailed={readAgain}
        />
      ))}
      {newFee.opened && <NewFee {...newFee.opened} onAdded={readAgain} onClose={newFee.close} />}
      {dialog?.kind === 'edit' &&
        chosen &&
        (isInvoiceMirror(chosen) ? (
          <InvoiceContainer
            id={chosen.invoiceId ?? undefined}
            onInvoiceUpdated={updateMirror}
            onClose={close}
          />
        ) : (
          <AddPaymentModal
            taskId={taskId}
            editFee={chosen}
            onPaymentAdded={readAgain}
            onGivenUp={readAgain}
            onClose={close}
          />
        ))}
      {dialog?.kind === 'receipts' && chosen && (
        <AddReceiptModal
          taskId={taskId}
          taskFeeId={chosen.id}
          feesAmount={chosen.feesAmount}
          totalPaid={getTotalPaid(chosen)}
          payments={chosen.payments ?? []}
          onPaymentAdded={(stored) => {
            // The stored receipt isn't always handed over; without it, only the read that follows
            // brings it into the list.
            if (stored) addPayment(stored);
            readAgain();
          }}
          onPaymentDeleted={dropPayment}
          onClose={close}
        />
      )}
    </section>
  );
}
