import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showInfoToast, showWarningToast } from '@/core/feedback/toasts';
import { logFailure } from '@/core/log/logFailure';
import { toPaise } from '@/core/money/paise';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { feeOf } from '../list/useBillingRows';
import { amountsOf, isChanged, objectionTo, textsOf, type BillingDraft } from './checkAmounts';
import { saveRow, type SaveOutcome } from './saveRow';
import { discardAmounts, sendAmounts, typeAmounts, typedAmounts, useTypedAmounts } from './typedAmounts';

interface Settings {
  tasks: readonly TaskListEntry[];
  /** Resolves when the sheet shows what is stored. */
  reread: () => Promise<unknown>;
  highlight: (taskId: number) => void;
}

const taskIn = (tasks: readonly TaskListEntry[], taskId: number) => tasks.find(({ id }) => id === taskId);

/** The amounts typed into the rows, kept until they are saved or given up. */
export function useRowSaves({ tasks, reread, highlight }: Settings) {
  const { t } = useTranslation();
  const { drafts, saving } = useTypedAmounts();
  const newest = useRef(tasks);
  useLayoutEffect(() => {
    newest.current = tasks;
  });

  const [left] = useState(drafts);
  const isBack = left.size > 0 && tasks.some((task) => isChanged(left.get(task.id), feeOf(task)));
  useEffect(() => {
    if (isBack) showInfoToast(t('records.changesBack'));
  }, [isBack, t]);

  // What is typed as it is stored is no change, nor may it become one when a colleague changes the amount.
  useEffect(() => {
    for (const [taskId, draft] of drafts) {
      const task = taskIn(tasks, taskId);
      if (task && !saving.has(taskId) && !isChanged(draft, feeOf(task))) discardAmounts(taskId);
    }
  }, [tasks, drafts, saving]);

  const type = useCallback((taskId: number, typed: BillingDraft) => {
    const task = taskIn(newest.current, taskId);
    typeAmounts(taskId, typed, task && feeOf(task).feeTotal);
  }, []);

  const store = useCallback(
    async (taskId: number, draft: BillingDraft): Promise<SaveOutcome> => {
      const task = taskIn(newest.current, taskId);
      if (!task) return 'kept';
      const rowFee = feeOf(task);
      if (!rowFee.isEditable) return 'kept';
      const shown = amountsOf(textsOf(draft, rowFee));
      if (shown.fee === undefined && shown.received === undefined) return 'saved';
      const objection = objectionTo(shown, rowFee, task);
      if (objection) {
        const text = t(objection.text, { amount: objection.amount });
        (objection.isWarning ? showWarningToast : showErrorToast)(text);
        if (!objection.isWarning) return 'kept';
      }
      if (rowFee.count === 0 && toPaise(shown.fee) <= 0) return 'saved';
      try {
        const outcome = await saveRow(task, rowFee, amountsOf(draft), t);
        if (outcome === 'saved') highlight(taskId);
        // What was typed stays until the stored amounts are there: in between the old ones would show.
        if (outcome !== 'kept') await reread();
        return outcome;
      } catch (error) {
        logFailure('Saving the amounts failed:', error);
        showErrorToast(t('taskBilling.saveError'));
        return 'kept';
      }
    },
    [t, highlight, reread],
  );

  /** Rows in which Enter was pressed once more while they were being saved. */
  const pressedAgain = useRef(new Set<number>());
  const save = useCallback(
    async (taskId: number) => {
      if (typedAmounts().saving.has(taskId)) return void pressedAgain.current.add(taskId);
      do {
        pressedAgain.current.delete(taskId);
        if (!(await sendAmounts(taskId, (draft) => store(taskId, draft)))) return;
        // The row has to be drawn with what is stored now.
        await new Promise((resolve) => setTimeout(resolve));
      } while (pressedAgain.current.has(taskId));
    },
    [store],
  );
  return { drafts, saving, type, discard: discardAmounts, save };
}
