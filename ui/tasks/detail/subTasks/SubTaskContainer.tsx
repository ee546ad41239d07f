import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { saveTask } from '@/core/api/taskService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { begunWork } from '@/core/http/begunWork';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { changesOf } from '@/core/records/changesOf';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Task } from '@/core/types/task';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { bodyOf, hasEntries } from '@/tasks/detail/copy/taskCopy';
import { SubTaskForm } from './SubTaskForm';
import { takenFromParent } from './takenFromParent';

/** By parent, the sub-task that was begun and isn't stored: the end of a session costs no words. */
const begunSubTasks = begunWork<Task>('subTasks');

interface Props {
  /** As the form holds it, unsaved changes included. */
  parentTask: Task;
  /** Called after the sub-task was created. */
  onSave: () => void;
  onClose: () => void;
}

/** The dialog that adds a sub-task to a task. */
export function SubTaskContainer({ parentTask, onSave, onClose }: Props) {
  const { t } = useTranslation();
  const { statusOptions, priorityOptions } = useTaskLookups();
  const key = String(parentTask.id);
  const [task, setTask] = useState<Task>(() => {
    const taken = takenFromParent(parentTask);
    const { clientId, projectId } = taken;
    const left = begunSubTasks.get(key);
    // The form doesn't show them.
    if (left) return { ...left, clientId, projectId };
    return { companyId: getUserCompanyId(), currentReviewLevel: 1, ...taken };
  });

  // The parent is read again now and then: only what changed there follows, never what was typed here.
  const [known, setKnown] = useState(() => takenFromParent(parentTask));
  const changes = changesOf(takenFromParent(parentTask), known);
  if (Object.keys(changes).length > 0) {
    setKnown(takenFromParent(parentTask));
    setTask((old) => ({ ...old, ...changes }));
  }

  const begun = { companyId: task.companyId, currentReviewLevel: 1, ...takenFromParent(parentTask) };
  const isBegun = hasEntries(task, begun);
  useEffect(() => begunSubTasks.keep(key, isBegun ? task : undefined), [key, task, isBegun]);
  const close = useAskBeforeClose(isBegun, () => {
    begunSubTasks.keep(key, undefined);
    onClose();
  });

  const { busy, run } = useOneAtATime();
  const createSubTask = async () => {
    const body = bodyOf({
      ...task,
      status: task.status ?? statusOptions[0]?.value,
      priorityId: task.priorityId ?? priorityOptions[0]?.value,
    });
    const reply = await begunSubTasks.send(key, () => saveTask(body), replySucceeded);
    if (succeeded(reply?.data)) {
      showSuccessToast(t('tasks.taskSuccessToast'));
      onSave();
    } else {
      showErrorMessages(reply?.data?.errorMessage, 'Failed to create task.');
    }
  };

  return (
    <SideModal title="Sub Task" isLoading={busy} onOkClick={() => void run(createSubTask)} onClose={close}>
      <SubTaskForm task={task} setTask={setTask} />
    </SideModal>
  );
}
