/*
 * Carries a status or priority change from a card to the server. `taskUpdate` checks the value,
 * marks the task as moving and waits for `patchTask`, which sends the change and then reads the
 * tasks again, leaves the failure to the constraint prompt, or shows an error and reads again.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { moveTask } from '@/core/api/taskService';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { TaskCardActions } from '@/core/tables/taskBoardTables';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { TaskMove } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useStatusConstraintPrompt } from '@/tasks/constraints/useStatusConstraintPrompt';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import type { CardActions } from './cardActions';
import { useFocusOnMoved } from '@/core/board/useFocusOnMoved';
import type { MovingCard } from '@/core/board/movingCards';

/** Sends the changes that cards report. A card moves only with the read that follows the server's yes. */
export function useStatusChange(tasks: readonly TaskListEntry[], refetch: () => Promise<unknown>) {
  const { t } = useTranslation();
  const fallback = t('statusConstraint.moveErrorToast');
  const { handleFailure, prompt } = useStatusConstraintPrompt(fallback);
  const [moving, setMoving] = useState<readonly MovingCard[]>([]);

  const followFocus = useFocusOnMoved('task', tasks);

  const patchTask = useCallback(
    async (patch: TaskMove, title?: string) => {
      // Keeps the patch at hand, so the failure handler can send the same change again with
      // constraint values added.
      const send = (constraintValues?: ConstraintValue[]) =>
        moveTask(constraintValues ? { ...patch, constraintValues } : patch);
      const reply = await send();
      // Waiting for the read keeps the mark in place until the new list is there.
      if (succeeded(reply?.data)) await refetch();
      else if (!handleFailure(reply, patch.id, send, () => void refetch(), title)) {
        // Reached only when `handleFailure` did not take the reply over.
        showErrorMessages(reply?.data?.errorMessage, fallback);
        // It may have been deleted, or moved by someone else.
        await refetch();
      }
    },
    [fallback, handleFailure, refetch],
  );

  const taskUpdate = useCallback<CardActions['taskUpdate']>(
    async (action, value, task, columnId) => {
      // Both 3 and "3" give 3; a text without a leading number gives NaN, and nothing is sent.
      const chosen = Number.parseInt(String(value), 10);
      if (!canChangeStatus() || Number.isNaN(chosen)) return;
      const isStatus = action === TaskCardActions.StatusChange;
      // This very object is the mark: it is removed by reference, so two changes of one task each
      // take away only their own.
      const mark: MovingCard = { id: task.id, title: task.title ?? '', columnId };
      followFocus(task.id);
      setMoving((old) => [...old, mark]);
      try {
        // Any action other than a status change is sent as a priority.
        await patchTask({ id: task.id, [isStatus ? 'status' : 'priorityId']: chosen }, task.title);
      } finally {
        // Stands in `finally` so that a request that throws does not leave the card marked.
        setMoving((old) => old.filter((other) => other !== mark));
      }
    },
    [patchTask, followFocus],
  );

  return { taskUpdate, prompt, moving };
}
