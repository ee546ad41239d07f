/*
 * Sends a picked billing status to the server at once. A refusal raises the task's count in
 * `resets` and shows the errors; a success names the new status in a toast, highlights the row and
 * starts a reread of the sheet.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { updateTaskInvoiceStatus } from '@/core/api/taskFeeService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import type { TaskListEntry } from '@/core/types/taskListEntry';

interface Settings {
  reread: () => Promise<unknown>;
  highlight: (taskId: number) => void;
}

/** Stores a task's billing status as soon as it is picked. */
export function useInvoiceStatus({ reread, highlight }: Settings) {
  const { t } = useTranslation();
  const { list } = useLookup(lookups.invoiceStatuses);
  /** Counts the refused changes of each task; a raised count sets the task's pill back. */
  const [resets, setResets] = useState<ReadonlyMap<number, number>>(new Map());

  const changeStatus = useCallback(
    async ({ id }: TaskListEntry, invoiceStatusId: number) => {
      const body = (await updateTaskInvoiceStatus(id, invoiceStatusId))?.data;
      if (!succeeded(body)) {
        // Copied into a new Map, since React skips an update that hands back the same object. The
        // first refusal takes a task from 0 to 1, the next one to 2.
        setResets((old) => new Map(old).set(id, (old.get(id) ?? 0) + 1));
        return showErrorMessages(body?.errorMessage, t('taskBilling.invoiceStatusError'));
      }
      // A status that the lookup list doesn't hold is named by its id.
      const status = list.find((known) => known.id === invoiceStatusId)?.name ?? String(invoiceStatusId);
      showSuccessToast(t('taskBilling.invoiceStatusUpdated', { status }));
      highlight(id);
      // Not awaited, so `changeStatus` resolves before the sheet is read again.
      void reread();
    },
    [t, list, highlight, reread],
  );
  return { resets, changeStatus };
}
