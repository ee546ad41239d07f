import { useCallback, useState, type ReactNode } from 'react';
import type { TaskChangeReply } from '@/core/api/taskService';
import { succeeded } from '@/core/http/apiEnvelope';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { logFailure } from '@/core/log/logFailure';
import {
  STATUS_CONSTRAINT_ERROR_CODE,
  type ConstraintValue,
  type TaskStatusConstraint,
} from '@/core/types/statusConstraint';
import { showTaskErrors } from '@/tasks/errors/showTaskErrors';
import { StatusConstraintDialog } from './StatusConstraintDialog';

/** What a wrapper that changes a task resolves to. */
export type ChangeResponse = { data?: TaskChangeReply } | undefined;

interface PendingPrompt {
  /** Tells one prompt from the next, so that no entered value passes to another task. */
  turn: number;
  taskId: number;
  taskTitle?: string;
  constraints: TaskStatusConstraint[];
  retry: (values: ConstraintValue[]) => Promise<ChangeResponse>;
  onSuccess: () => void;
}

export interface StatusConstraintPrompt {
  /**
   * True when the change was refused for missing values and the prompt asks for them now. `retry`
   * sends the same change again with the values; `onSuccess` runs once that has been accepted. The title
   * tells which task is asked about where several are in sight.
   */
  handleFailure: (
    response: ChangeResponse,
    taskId: number,
    retry: (values: ConstraintValue[]) => Promise<ChangeResponse>,
    onSuccess: () => void,
    taskTitle?: string,
  ) => boolean;
  /** To be drawn by the caller; null while nothing is asked. */
  prompt: ReactNode;
}

let lastTurn = 0;

const isConstraintRefusal = (response: ChangeResponse) =>
  response?.data?.errorCode === STATUS_CONSTRAINT_ERROR_CODE;

/** Asks for the values that a status change was refused for and sends the change again with them. */
export function useStatusConstraintPrompt(fallbackError: string): StatusConstraintPrompt {
  const [pending, setPending] = useState<PendingPrompt | null>(null);
  const { busy, run } = useOneAtATime();

  const handleFailure = useCallback<StatusConstraintPrompt['handleFailure']>(
    (response, taskId, retry, onSuccess, taskTitle) => {
      if (!isConstraintRefusal(response)) return false;
      const constraints = response?.data?.constraints ?? [];
      setPending({ turn: ++lastTurn, taskId, taskTitle, constraints, retry, onSuccess });
      return true;
    },
    [],
  );

  const submit = async (asked: PendingPrompt, values: ConstraintValue[]) => {
    const isDone = await run(async () => {
      let response: ChangeResponse;
      try {
        response = await asked.retry(values);
      } catch (error) {
        logFailure('Status change failed:', error);
      }
      const body = response?.data;
      if (succeeded(body)) return true;
      const constraints = isConstraintRefusal(response) && body?.constraints;
      if (constraints) {
        setPending((now) => (now?.turn === asked.turn ? { ...now, constraints } : now));
      }
      showTaskErrors(body?.errorMessage, fallbackError);
      return false;
    });
    if (!isDone) return;
    setPending((now) => (now?.turn === asked.turn ? null : now));
    asked.onSuccess();
  };

  const prompt = pending && (
    <StatusConstraintDialog
      key={pending.turn}
      taskId={pending.taskId}
      taskTitle={pending.taskTitle}
      constraints={pending.constraints}
      isLoading={busy}
      onSubmit={(values) => void submit(pending, values)}
      onClose={() => setPending(null)}
    />
  );
  return { handleFailure, prompt };
}
