/*
 * Sends status changes to the server, for one task or for many, and decides what follows a
 * refusal. Both paths report a success to the host through onTaskUpdated and then read the list
 * again. A single change shows an error only when the constraint prompt does not take the refusal
 * over. A bulk run first collects the outcomes of all its batches, then updates the host, reads
 * the list, sets the failed pills back, shows the totals and prompts for the blocked tasks. The
 * two paths share the epochs map and the one prompt.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { moveTask } from '@/core/api/taskService';
import { showErrorToast, showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { logFailure } from '@/core/log/logFailure';
import { STATUS_CONSTRAINT_ERROR_CODE, type ConstraintValue } from '@/core/types/statusConstraint';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import {
  useStatusConstraintPrompt,
  type ChangeResponse,
} from '@/tasks/constraints/useStatusConstraintPrompt';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { chunk } from './chunk';
import type { OnTaskUpdated, RefetchTasks } from '../sheetHost';

/**
 * The requests of a batch run side by side and the next batch waits for them, so 12 tasks go out
 * as 5, 5 and 2.
 */
const BULK_BATCH_SIZE = 5;

interface Outcome {
  task: TaskListEntry;
  /** Missing when the request itself failed. */
  reply?: ChangeResponse;
}

/**
 * A thrown error becomes an outcome without a reply. Were it passed on, Promise.all in changeMany
 * would reject at the first one and the outcomes gathered so far would be lost.
 */
async function moveQuietly(task: TaskListEntry, status: number): Promise<Outcome> {
  try {
    return { task, reply: await moveTask({ id: task.id, status }, true) };
  } catch (error) {
    logFailure('Status change failed:', error);
    return { task };
  }
}

/** Moves one task or many to another status and asks for what a status demands. */
export function useStatusChanges(refetchTasks: RefetchTasks, onTaskUpdated?: OnTaskUpdated) {
  const { t } = useTranslation();
  const { statusOptions } = useTaskLookups();
  const { handleFailure, prompt } = useStatusConstraintPrompt(t('statusConstraint.moveErrorToast'));
  const { busy, run } = useOneAtATime();
  /** Counts the refused changes of each task; a raised count sets the task's pill back. */
  const [epochs, setEpochs] = useState<ReadonlyMap<number, number>>(new Map());

  const setBack = useCallback(
    (tasks: readonly TaskListEntry[]) =>
      setEpochs((old) => {
        const next = new Map(old);
        // A task without an entry counts as 0, so its first refusal gives 1 and its second 2. The
        // change is made on a copy, since React skips a state update that returns the same object.
        tasks.forEach(({ id }) => next.set(id, (next.get(id) ?? 0) + 1));
        return next;
      }),
    [],
  );

  const changeStatus = useCallback(
    async (task: TaskListEntry, newStatus: number | string) => {
      // The options are compared with ===, so a status given as "3" has to become 3 before its
      // label can be found.
      const status = Number(newStatus);
      const finish = () => {
        const name = statusOptions.find(({ value }) => value === status)?.label ?? String(status);
        showSuccessToast(t('taskSheet.statusUpdateSuccess', { status: name }));
        onTaskUpdated?.(task.id, { statusId: status });
        void refetchTasks();
      };
      const reply = await moveTask({ id: task.id, status });
      if (succeeded(reply?.data)) return finish();
      // Done before the prompt opens, so the pill does not show the new status while the demanded
      // values are still being asked for.
      setBack([task]);
      const retry = (constraintValues: ConstraintValue[]) =>
        moveTask({ id: task.id, status, constraintValues });
      if (!handleFailure(reply, task.id, retry, finish, task.title)) {
        showErrorMessages(reply?.data?.errorMessage, t('taskSheet.statusUpdateError'));
        // It may have been deleted, or moved by someone else.
        void refetchTasks();
      }
    },
    [t, statusOptions, handleFailure, onTaskUpdated, refetchTasks, setBack],
  );

  /** Asks for the refused tasks one after another; a prompt closed without success ends the chain. */
  const askInTurn = (refused: readonly Outcome[], status: number) => {
    // With [A, B, C] the prompt is asked for A, and only its success callback calls this again
    // with [B, C]. The empty list ends the chain.
    const [first, ...rest] = refused;
    if (!first) return;
    const { task, reply } = first;
    handleFailure(
      reply,
      task.id,
      (constraintValues) => moveTask({ id: task.id, status, constraintValues }),
      () => {
        onTaskUpdated?.(task.id, { statusId: status });
        void refetchTasks();
        askInTurn(rest, status);
      },
      task.title,
    );
  };

  const changeMany = (tasks: readonly TaskListEntry[], status: number, onDone: () => void) =>
    run(async () => {
      const outcomes: Outcome[] = [];
      for (const batch of chunk(tasks, BULK_BATCH_SIZE)) {
        outcomes.push(...(await Promise.all(batch.map((task) => moveQuietly(task, status)))));
      }
      const failed = outcomes.filter(({ reply }) => !succeeded(reply?.data));
      const blocked = failed.filter(({ reply }) => reply?.data?.errorCode === STATUS_CONSTRAINT_ERROR_CODE);
      const updated = outcomes.length - failed.length;
      // Failures without the constraint code. Of 10 outcomes with 4 failed and 3 of those blocked,
      // updated is 6 and refused is 1.
      const refused = failed.length - blocked.length;
      outcomes
        .filter((outcome) => !failed.includes(outcome))
        .forEach(({ task }) => onTaskUpdated?.(task.id, { statusId: status }));
      await refetchTasks();
      setBack(failed.map(({ task }) => task));

      if (updated) showSuccessToast(t('taskSheet.bulkStatusSuccess', { updated }));
      if (refused) showErrorToast(t('taskSheet.bulkStatusPartial', { failed: refused }));
      if (blocked.length) showInfoToast(t('taskSheet.bulkStatusNeedsInfo', { count: blocked.length }));
      // Nothing here waits for the answers: onDone runs and the bulk run ends while the first
      // prompt may still be open.
      askInTurn(blocked, status);
      onDone();
    });

  return { epochs, changeStatus, changeMany, isBulkRunning: busy, prompt };
}
