import { useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showInfoToast } from '@/core/feedback/toasts';
import { noteChange } from '@/core/http/changesUnderWay';
import { logFailure } from '@/core/log/logFailure';
import { isChanged } from '@/core/records/draft';
import { rowDraftsOf, type TypedRow } from '@/core/records/rowDrafts';
import { useAskBeforeBack } from '@/core/records/useAskBeforeBack';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { feeOf } from '../list/paymentStates';
import { amountsOf, type RowAmounts } from './checkAmounts';
import { saveRow } from './saveRow';

/** By task. */
export const amounts = rowDraftsOf<RowAmounts>('rowAmounts');
const { discard } = amounts;

interface Settings {
  tasks: readonly TaskListEntry[];
  /** Resolves when the sheet shows what is stored. */
  reread: () => Promise<unknown>;
  highlight: (taskId: number) => void;
}

/** The amounts typed into the rows, kept until they are saved or given up. */
export function useRowSaves({ tasks, reread, highlight }: Settings) {
  const { t } = useTranslation();
  const { typed, saving } = amounts.useRows();
  const newest = useRef(tasks);
  useLayoutEffect(() => {
    newest.current = tasks;
  });
  const taskOf = useCallback((taskId: number) => newest.current.find(({ id }) => id === taskId), []);

  /** The rows of this sheet with something typed that isn't stored, and those whose amounts are stored by now. */
  const [unsaved, stored] = useMemo(() => {
    const rows = typed.size > 0 ? tasks.filter(({ id }) => typed.has(id)) : [];
    const isTyped = (task: TaskListEntry) => isChanged(typed.get(task.id)!.draft, amountsOf(feeOf(task)));
    return [true, false].map((is) => rows.filter((task) => isTyped(task) === is).map(({ id }) => id));
  }, [tasks, typed]) as [number[], number[]];
  const isUnsaved = unsaved.length > 0;
  useAskBeforeBack(isUnsaved, () => unsaved.forEach(discard));

  const [left] = useState(typed);
  const isBack = unsaved.some((taskId) => left.has(taskId));
  useEffect(() => {
    if (isBack) showInfoToast(t('records.changesBack'));
  }, [isBack, t]);

  // What is typed as it is stored is no change, nor may it become one when a colleague changes the amount. It may have been
  // saved without an answer.
  useEffect(() => {
    for (const taskId of stored.filter((id) => !saving.has(id))) {
      discard(taskId);
      highlight(taskId);
    }
  }, [stored, saving, highlight]);

  const type = useCallback(
    (taskId: number, typed: RowAmounts) => {
      const task = taskOf(taskId);
      if (task) amounts.type(taskId, amountsOf(feeOf(task)), typed);
    },
    [taskOf],
  );

  const store = useCallback(
    async (taskId: number, row: TypedRow<RowAmounts>) => {
      const task = taskOf(taskId);
      if (!task || !feeOf(task).isEditable) return undefined;
      try {
        const outcome = await saveRow(task, feeOf(task), row, t);
        if (outcome?.isStored) highlight(taskId);
        // What was typed stays until the stored amounts are there: in between the old ones would show.
        if (outcome) await reread();
        return outcome;
      } catch (error) {
        logFailure('Saving the amounts failed:', error);
        showErrorToast(t('taskBilling.saveError'));
        return undefined;
      }
    },
    [t, taskOf, highlight, reread],
  );

  /** Rows in which Enter was pressed once more while they were being saved. */
  const pressedAgain = useRef(new Set<number>());
  const save = useCallback(
    async (taskId: number) => {
      if (amounts.get().saving.has(taskId)) return void pressedAgain.current.add(taskId);
      const saveAll = async () => {
        do {
          pressedAgain.current.delete(taskId);
          if (!(await amounts.send(taskId, (row) => store(taskId, row)))) return;
          // The row has to be drawn with what is stored now.
          await new Promise((resolve) => setTimeout(resolve));
        } while (pressedAgain.current.has(taskId));
      };
      // As a whole: whoever leaves between its requests has saved all the same.
      await noteChange(saveAll());
    },
    [store],
  );
  return { typed, saving, isUnsaved, type, discard, save };
}
