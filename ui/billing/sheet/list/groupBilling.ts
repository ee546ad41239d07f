/*
 * Splits the tasks of the billing sheet into labelled, coloured bands by payment state or by
 * client. Both ways collect the rows by a key with rowsByKey and turn each group into a SheetBand,
 * whose meta is the formatted sum of its balances. The type keeps the mode 'none' out, so a caller
 * deals with it beforehand.
 */
import type { TFunction } from 'i18next';
import { sumMoney } from '@/core/money/paise';
import { convertToCurrencyString } from '@/core/money/rupeeText';
import { avatarColorOf } from '@/core/format/avatars';
import { clientNameOf } from '@/core/sheet/names/taskNames';
import type { SheetBand } from '@/core/sheet/table/sheetBands';
import { rowsByKey } from '@/core/state/rowsByKey';
import { compareTexts } from '@/core/sheet/table/sheetSort';
import type { Client } from '@/core/types/client';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { paymentStateColors, paymentStateLabels, paymentStates, type RowFee } from './paymentStates';

export type BillingGroupMode = 'client' | 'state' | 'none';

interface Grouping {
  mode: Exclude<BillingGroupMode, 'none'>;
  clients: readonly Client[];
  feeOf: (task: TaskListEntry) => RowFee;
  t: TFunction;
}

/** The tasks in their bands, each with what is owed in it; within a band they keep their order. */
export function groupBilling(
  tasks: readonly TaskListEntry[],
  { mode, clients, feeOf, t }: Grouping,
): SheetBand<TaskListEntry>[] {
  const owed = (rows: readonly TaskListEntry[]) =>
    convertToCurrencyString(sumMoney(rows.map((task) => feeOf(task).balance)));
  if (mode === 'state') {
    const groups = rowsByKey(tasks, (task) => feeOf(task).state);
    // Walking paymentStates rather than the groups fixes the order of the bands; a state without
    // tasks gets no band.
    return paymentStates.flatMap((key) => {
      const rows = groups.get(key);
      if (!rows) return [];
      // Without a fee nothing can be owed, so the band shows no sum at all.
      const meta = key === 'nofee' ? undefined : owed(rows);
      return [{ key, label: t(paymentStateLabels[key]), color: paymentStateColors[key], meta, rows }];
    });
  }
  const noClient = t('taskBilling.noClient');
  // The name is the key: clients of the same name share a band, and tasks without a client name
  // gather under the noClient text, which is sorted among the names.
  return [...rowsByKey(tasks, (task) => clientNameOf(task, clients) || noClient)]
    .sort(([a], [b]) => compareTexts(a, b))
    .map(([key, rows]) => ({ key, label: key, color: avatarColorOf(key), meta: owed(rows), rows }));
}
