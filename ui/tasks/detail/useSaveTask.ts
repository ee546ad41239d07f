import { useState } from 'react';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { changeTask, saveTask } from '@/core/api/taskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { Task } from '@/core/types/task';
import { useStatusConstraintPrompt } from '@/tasks/constraints/useStatusConstraintPrompt';
import { isTargetDateAsked } from '@/tasks/lookups/isRestrictedUser';
import { bodyOf, isSaved } from './copy/taskCopy';
import type { SendBegun } from './useTaskCopy';

export interface TaskFault {
  field: 'title' | 'targetDate';
  text: string;
}

interface Inputs {
  task: Task;
  /** False while the task of the container's id has not been read: a save would create another one. */
  isReady: boolean;
  /** For one save: lays the copy over the newest task, or gives nothing when the user has to look first. */
  takeInChanges: () => (newest: Task) => Task | undefined;
  /** Told what was stored, and the copy that it was made of. */
  markSaved: (stored: Task, copy: Task) => void;
  sendBegun: SendBegun;
  markCreated: (saved: Task, id: number) => void;
  /** Told in its place when the server doesn't say which task it has stored. */
  startAgain: (saved: Task) => void;
  /** Runs when the constraint prompt has completed an update that the save itself had to give up. */
  onPromptSaved?: () => void;
}

/** Creates or updates the task of the form. `prompt` is to be drawn: it asks for values a status needs. */
export function useSaveTask({
  task,
  isReady,
  takeInChanges,
  markSaved,
  sendBegun,
  markCreated,
  startAgain,
  onPromptSaved,
}: Inputs) {
  const { t } = useTranslation();
  const { handleFailure, prompt } = useStatusConstraintPrompt(t('statusConstraint.moveErrorToast'));

  /** How many saves run: a second one may start before the first has ended. */
  const [saves, setSaves] = useState(0);
  const [lastSaved, setLastSaved] = useState<Task>();
  // Neither a clone of it nor the task opened next is stored by that save.
  const isJustSaved = lastSaved === task || (isSaved(task) && lastSaved?.id === task.id);
  /** What kept the task from being saved; another press of the button is another fault. */
  const [fault, setFault] = useState<TaskFault>();

  const refuse = (text: string) => {
    showErrorToast(text);
    return false;
  };

  // A second press before the answer would make a second task.
  const { run: once } = useOneAtATime();
  const create = async () => {
    const reply = await sendBegun(() => saveTask(bodyOf(task)));
    if (succeeded(reply?.data)) {
      showSuccessToast(t('tasks.taskSuccessToast'));
      const id = reply?.data.model?.id;
      if (id) markCreated(task, id);
      else startAgain(task);
      return id ? { ...task, id } : task;
    }
    showErrorMessages(reply?.data?.errorMessage, 'Failed to create task.');
    return undefined;
  };

  const update = async (id: number) => {
    const takeIn = takeInChanges();
    let sent = task;
    const send = (values?: ConstraintValue[]) =>
      changeTask(id, (newest) => {
        const copy = takeIn(newest);
        sent = copy ?? sent;
        return copy && bodyOf(copy, values);
      });
    const finish = () => {
      showSuccessToast(t('taskForm.updateSuccessToast'));
      markSaved(sent, task);
    };
    const reply = await send();
    if (succeeded(reply?.data)) {
      finish();
      return true;
    }
    const isAsked = handleFailure(reply, id, send, () => {
      finish();
      onPromptSaved?.();
    });
    if (!isAsked) showErrorMessages(reply?.data?.errorMessage, 'Failed to update task.');
    return false;
  };

  const saveOrUpdateTask = async (): Promise<boolean> => {
    if (!isReady) return refuse('Failed to update task.');
    if (goToWrongDay('.task-container-form')) return false;
    setFault(undefined);
    const refuseField = (field: TaskFault['field'], text: string) => {
      setFault({ field, text });
      return refuse(text);
    };
    if (!task.title?.trim()) return refuseField('title', t('taskForm.errorToast'));
    if (!task.targetDate && isTargetDateAsked(isSaved(task))) {
      return refuseField('targetDate', t('taskForm.targetDateRequiredToast'));
    }
    // Created, but nobody knows its number.
    if (!isSaved(task) && lastSaved === task) return true;
    setSaves((count) => count + 1);
    try {
      const stored = isSaved(task) ? (await update(task.id)) && task : await once(create);
      setLastSaved(stored || undefined);
      return Boolean(stored);
    } finally {
      setSaves((count) => count - 1);
    }
  };

  return { saveOrUpdateTask, isSaving: saves > 0, isJustSaved, fault, prompt };
}
