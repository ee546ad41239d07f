import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import type { TaskFee } from '@/core/types/taskFee';
import type { Unsaved } from '@/core/types/unsaved';
import { InvoiceContainer } from '../invoices/InvoiceContainer';
import { ZohoBooksContainer } from '../zoho/ZohoBooksContainer';
import { ZohoInvoiceContainer } from '../zoho/ZohoInvoiceContainer';
import { taskFeeFromZohoBooksInvoice, taskFeeFromZohoInvoice } from '../zoho/zohoFee';
import { isZohoBooksReady, isZohoReady } from '../zoho/zohoReady';
import { AddPaymentModal } from './AddPaymentModal';
import { feeOfInvoice, saveMirrorFee } from './mirrorFee';

export type AddFeeAction = 'payment' | 'advance' | 'invoice' | 'zohoInvoice' | 'zohoBooksInvoice';

const checks: Partial<Record<AddFeeAction, () => Promise<boolean>>> = {
  zohoInvoice: isZohoReady,
  zohoBooksInvoice: isZohoBooksReady,
};

export interface ChargedTask {
  id: number;
  clientId?: number | null;
  title?: string;
  /** Proposed for a document. */
  amount?: number;
}

interface Opened {
  task: ChargedTask;
  action: AddFeeAction;
}

/** Which form for a new fee is open; one that needs Zoho opens once Zoho is ready. */
export function useNewFee() {
  const [opened, setOpened] = useState<Opened>();
  const newest = useRef<Opened>(undefined);
  const { run } = useOneAtATime();
  const open = useCallback(
    (task: ChargedTask, action: AddFeeAction): Promise<void> => {
      newest.current = { task, action };
      return run(async () => {
        const isReady = (await checks[action]?.()) !== false;
        // While Zoho was asked, the user may have turned to another form or task.
        if (isReady && newest.current?.action === action) setOpened(newest.current);
      }, action);
    },
    [run],
  );
  const close = useCallback(() => setOpened(undefined), []);
  return { opened, open, close };
}

interface Props extends Opened {
  /** A fee was stored, or perhaps, or a document without its fee: the task may have changed. */
  onAdded: (task: ChargedTask, isStored: boolean) => void;
  onClose: () => void;
}

/** The form by which a task is charged. What is raised as a document is recorded on the task as a fee. */
export function NewFee({ task, action, onAdded, onClose }: Props) {
  const { t } = useTranslation();
  const mirror = async (fee: Unsaved<TaskFee>, failedText: string) =>
    onAdded(task, await saveMirrorFee(fee, failedText));

  const defaultClientId = task.clientId ?? undefined;
  if (action === 'invoice') {
    return (
      <InvoiceContainer
        taskId={task.id}
        defaultClientId={defaultClientId}
        onInvoiceSaved={(saved) =>
          mirror({ taskId: task.id, ...feeOfInvoice(saved) }, t('taskBilling.invoiceFeeError'))
        }
        onClose={onClose}
      />
    );
  }
  const document = {
    taskId: task.id,
    defaultClientId,
    taskPrefill: { title: task.title, amount: task.amount },
    onClose,
  };
  if (action === 'zohoInvoice') {
    return (
      <ZohoInvoiceContainer
        {...document}
        onCreated={(created, request) =>
          mirror(taskFeeFromZohoInvoice(task.id, created, request), t('zohoInvoice.taskFeeErrorToast'))
        }
      />
    );
  }
  if (action === 'zohoBooksInvoice') {
    return (
      <ZohoBooksContainer
        {...document}
        onCreated={(created, request) =>
          mirror(taskFeeFromZohoBooksInvoice(task.id, created, request), t('zohoBooks.taskFeeErrorToast'))
        }
      />
    );
  }
  return (
    <AddPaymentModal
      taskId={task.id}
      clientId={task.clientId}
      taskTitle={task.title}
      isAdvance={action === 'advance'}
      onPaymentAdded={() => onAdded(task, true)}
      onGivenUp={() => onAdded(task, false)}
      onClose={onClose}
    />
  );
}
