import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { saveTask } from '@/core/api/taskService';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { Lay } from '@/core/records/useDraft';
import type { ConstraintValue } from '@/core/types/statusConstraint';
import type { Task } from '@/core/types/task';
import { useStatusConstraintPrompt } from '@/tasks/constraints/useStatusConstraintPrompt';
import { isTargetDateAsked } from '@/tasks/lookups/isRestrictedUser';
import { changeLaid } from './copy/changeLaid';
import { bodyOf, isSaved } from './copy/taskCopy';
import type { TaskCopy } from './useTaskCopy';

export interface TaskFault {
  field: 'title' | 'targetDate';
  text: string;
}

interface Actions {
  onCreated?: (created: Task) => void;
  /** Runs when the constraint prompt has completed an update that the save itself had to give up. */
  onPromptSaved?: () => void;
}

/** Creates or updates the task of the form. `prompt` is to be drawn: it asks for values a status needs. */
export function useSaveTask(copy: TaskCopy, { onCreated, onPromptSaved }: Actions = {}) {
  const { task, status, save, markCreated, discard, fetchTask } = copy;
  const { t } = useTranslation();
  const { handleFailure, prompt } = useStatusConstraintPrompt(t('statusConstraint.moveErrorToast'));

  /** How many saves run: a second one may start before the first has ended. */
  const [saves, setSaves] = useState(0);
  const [savedId, setSavedId] = useState<number>();
  /** What kept the task from being saved; another press of the button is another fault. */
  const [fault, setFault] = useState<TaskFault>();

  const refuse = (text: string) => {
    showErrorToast(text);
    return false;
  };

  // A second press before the answer would make a second task.
  const { run: once } = useOneAtATime();
  const change = (id: number, lay: Lay<Task>, values?: ConstraintValue[]) =>
    changeLaid(id, lay, task.tags, values);

  const create = async () => {
    const add = (entered: Task, requestId: string) => saveTask(bodyOf(entered), requestId);
    const reply = await save({ add }, replySucceeded);
    if (!succeeded(reply?.data)) {
      showErrorMessages(reply?.data?.errorMessage, 'Failed to create task.');
      return false;
    }
    showSuccessToast(t('tasks.taskSuccessToast'));
    const id = reply?.data.model?.id;
    // Going on with a task whose number nobody knows would store it a second time.
    if (!id) discard();
    else {
      onCreated?.({ ...task, id });
      markCreated(id);
    }
    setSavedId(id);
    return true;
  };

  const update = async (id: number) => {
    const send = (values?: ConstraintValue[]) =>
      save({ change: (taskId, lay) => change(taskId, lay, values) }, replySucceeded);
    const finish = () => {
      showSuccessToast(t('taskForm.updateSuccessToast'));
      setSavedId(id);
      void fetchTask();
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
    // While the task has not been read, a save would create another one.
    if (status !== 'ready') return refuse('Failed to update task.');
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
    setSaves((count) => count + 1);
    try {
      return (isSaved(task) ? await update(task.id) : await once(create)) ?? false;
    } finally {
      setSaves((count) => count - 1);
    }
  };

  const isJustSaved = task.id !== undefined && savedId === task.id;
  return { saveOrUpdateTask, isSaving: saves > 0, isJustSaved, fault, prompt };
}
