import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast, showWarningToast } from '@/core/feedback/toasts';
import { logFailure } from '@/core/log/logFailure';
import { toPaise } from '@/core/money/paise';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { feeOf } from '../list/useBillingRows';
import { amountsOf, objectionTo, textsOf, type BillingDraft } from './checkAmounts';
import { saveRow } from './saveRow';

interface Settings {
  tasks: readonly TaskListEntry[];
  /** Resolves when the sheet shows what is stored. */
  reread: () => Promise<unknown>;
  highlight: (taskId: number) => void;
}

const without = <V>(map: ReadonlyMap<number, V>, id: number): ReadonlyMap<number, V> => {
  const next = new Map(map);
  next.delete(id);
  return next;
};

/** The amounts typed into the rows, kept until they are saved or given up. */
export function useRowSaves({ tasks, reread, highlight }: Settings) {
  const { t } = useTranslation();
  const [drafts, setDrafts] = useState<ReadonlyMap<number, BillingDraft>>(new Map());
  const [saving, setSaving] = useState<ReadonlySet<number>>(new Set());
  const running = useRef(new Set<number>());
  const newest = useRef({ tasks, drafts });
  useLayoutEffect(() => {
    newest.current = { tasks, drafts };
  });

  const type = useCallback(
    (taskId: number, typed: BillingDraft) =>
      setDrafts((old) => new Map(old).set(taskId, { ...old.get(taskId), ...typed })),
    [],
  );
  const discard = useCallback((taskId: number) => setDrafts((old) => without(old, taskId)), []);

  const save = useCallback(
    async (taskId: number) => {
      const task = newest.current.tasks.find(({ id }) => id === taskId);
      const draft = newest.current.drafts.get(taskId);
      if (!task || !draft || running.current.has(taskId)) return;
      const rowFee = feeOf(task);
      if (!rowFee.isEditable) return;
      const shown = amountsOf(textsOf(draft, rowFee));
      if (shown.fee === undefined && shown.received === undefined) return discard(taskId);
      const objection = objectionTo(shown, rowFee, task);
      if (objection) {
        const text = t(objection.text, { amount: objection.amount });
        if (!objection.isWarning) return showErrorToast(text);
        showWarningToast(text);
      }
      if (rowFee.count === 0 && toPaise(shown.fee) <= 0) return discard(taskId);

      running.current.add(taskId);
      setSaving(new Set(running.current));
      try {
        const outcome = await saveRow(task, rowFee, amountsOf(draft), t);
        if (outcome === 'saved') highlight(taskId);
        // What was typed stays until the stored amounts are there: in between the old ones would show.
        if (outcome !== 'kept') await reread();
        if (outcome === 'saved') discard(taskId);
      } catch (error) {
        logFailure('Saving the amounts failed:', error);
        showErrorToast(t('taskBilling.saveError'));
      } finally {
        running.current.delete(taskId);
        setSaving(new Set(running.current));
      }
    },
    [t, discard, highlight, reread],
  );
  return { drafts, saving, type, discard, save };
}
