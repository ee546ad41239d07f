/*
 * Remembers which task is being charged and by which action, and draws the payment dialog for it.
 * The hook holds one such pair at a time, and its fields are the ones the component takes as
 * props.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { AddPaymentModal } from '@/billing/fees/AddPaymentModal';
import type { AddFeeAction } from '../rows/TaskBillingAddMenu';

interface Added {
  task: TaskListEntry;
  action: AddFeeAction;
}

/** What is being added to a task from its row. */
export function useAddFee() {
  const { t } = useTranslation();
  const [added, setAdded] = useState<Added>();
  const add = useCallback(
    (task: TaskListEntry, action: AddFeeAction) => {
      // Without a client nothing is opened, and the user is told why.
      if (!task.clientId) return showErrorToast(t('taskBilling.clientRequired'));
      setAdded({ task, action });
    },
    [t],
  );
  const closeAdded = useCallback(() => setAdded(undefined), []);
  return { added, add, closeAdded };
}

interface Props extends Added {
  onAdded: (taskId: number) => void;
  onClose: () => void;
}

/**
 * Every action but "advance" opens the dialog for an ordinary payment. Storing a payment only
 * reports the task's id, so closing the dialog is left to the caller.
 */
export function AddedFee({ task, action, onAdded, onClose }: Props) {
  return (
    <AddPaymentModal
      taskId={task.id}
      clientId={task.clientId}
      taskTitle={task.title}
      isAdvance={action === 'advance'}
      onPaymentAdded={() => onAdded(task.id)}
      onClose={onClose}
    />
  );
}
