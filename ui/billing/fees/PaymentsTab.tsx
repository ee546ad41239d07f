import Banknote from 'lucide-react/icons/banknote';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getTaskPayments } from '@/core/api/taskFeeService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import type { TaskFee } from '@/core/types/taskFee';
import { TabHeading, TabReadState } from '@/tasks/door';
import { AddDropdownButton } from './AddDropdownButton';
import { AddPaymentModal } from './AddPaymentModal';
import { AddReceiptModal } from './AddReceiptModal';
import { FeeCard } from './FeeCard';
import { getTotalPaid } from './feeFigures';

interface Props {
  taskId: number;
  clientId?: number | null;
  taskTitle?: string;
  /** Reads the task itself again. */
  fetchTask?: () => void;
}

type OpenDialog = { kind: 'fee' | 'advance' } | { kind: 'edit' | 'receipts'; feeId: number };

/** What the firm charges for a task, and what of it has come in. */
export function PaymentsTab({ taskId, clientId, taskTitle, fetchTask }: Props) {
  const { t } = useTranslation();
  const [dialog, setDialog] = useState<OpenDialog>();
  const read = useLatestRead(taskId, async () => (await getTaskPayments(taskId))?.data);
  const { data: fees, reload, setData } = read;
  const close = () => setDialog(undefined);

  const readAgain = () => {
    void reload();
    fetchTask?.();
  };
  const change = (next: (fees: TaskFee[]) => TaskFee[]) => setData((old) => old && next(old));
  const dropPayment = (id: number) =>
    change((old) =>
      old.map((fee) => ({ ...fee, payments: fee.payments?.filter((payment) => payment.id !== id) })),
    );

  const chosen = dialog && 'feeId' in dialog ? fees?.find(({ id }) => id === dialog.feeId) : undefined;
  return (
    <section>
      <TabHeading text={t('dataTabs.payments')}>
        <AddDropdownButton
          items={[
            { label: t('payments.addPayment'), onClick: () => setDialog({ kind: 'fee' }) },
            { label: t('payments.addAdvance'), onClick: () => setDialog({ kind: 'advance' }) },
          ]}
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
          onReceipt={() => setDialog({ kind: 'receipts', feeId: fee.id })}
          onEdit={() => setDialog({ kind: 'edit', feeId: fee.id })}
          onDeleted={() => {
            change((old) => old.filter(({ id }) => id !== fee.id));
            fetchTask?.();
          }}
          onDeleteFailed={readAgain}
        />
      ))}
      {(dialog?.kind === 'fee' || dialog?.kind === 'advance') && (
        <AddPaymentModal
          taskId={taskId}
          clientId={clientId}
          taskTitle={taskTitle}
          isAdvance={dialog.kind === 'advance'}
          onPaymentAdded={readAgain}
          onClose={close}
        />
      )}
      {dialog?.kind === 'edit' && chosen && (
        <AddPaymentModal editFee={chosen} onPaymentAdded={readAgain} onClose={close} />
      )}
      {dialog?.kind === 'receipts' && chosen && (
        <AddReceiptModal
          taskFeeId={chosen.id}
          feesAmount={chosen.feesAmount}
          totalPaid={getTotalPaid(chosen)}
          payments={chosen.payments ?? []}
          onPaymentAdded={readAgain}
          onPaymentDeleted={dropPayment}
          onClose={close}
        />
      )}
    </section>
  );
}
