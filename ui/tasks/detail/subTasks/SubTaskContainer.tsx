/*
 * Opens a side dialog whose new sub-task starts from the parent's values and is kept as a draft
 * under the parent's id. Typing goes into the draft, and OK fills the missing choices, builds the
 * body and sends it through the draft's save. Success is reported to onSave and a refusal is shown
 * with the dialog left open. Closing first asks the draft whether it may.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { saveTask } from '@/core/api/taskService';
import { showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { draftsOf } from '@/core/records/draftsOf';
import { useDraft } from '@/core/records/useDraft';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Task } from '@/core/types/task';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { bodyOf } from '@/tasks/detail/copy/taskCopy';
import { SubTaskForm } from './SubTaskForm';
import { takenFromParent } from './takenFromParent';

const begunSubTasks = draftsOf<Task>('subTaskDrafts');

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
  // The parent may be read again meanwhile: the draft takes over what has changed there, but for what was typed here.
  const start = useMemo(
    () => ({ companyId: getUserCompanyId(), currentReviewLevel: 1, ...takenFromParent(parentTask) }),
    [parentTask],
  );
  const draft = useDraft<Task>(begunSubTasks, `of ${parentTask.id}`, start);
  // The starting values stand in for as long as the draft holds no value.
  const task = draft.value ?? start;
  const close = async () => {
    if (await draft.mayClose()) onClose();
  };

  const { busy, run } = useOneAtATime();
  const createSubTask = async () => {
    // The defaults are filled in here and not in the draft. Just a missing value is replaced, so a
    // status of 0 would stay; with no options loaded the field remains undefined.
    const body = bodyOf({
      ...task,
      status: task.status ?? statusOptions[0]?.value,
      priorityId: task.priorityId ?? priorityOptions[0]?.value,
    });
    // The task that save passes in is ignored, because the body above already holds it with the
    // defaults added.
    const add = (_: Task, requestId: string) => saveTask(body, requestId);
    const reply = await draft.save({ add }, replySucceeded);
    if (succeeded(reply?.data)) {
      showSuccessToast(t('tasks.taskSuccessToast'));
      // onClose is not called after a success, so the owner has to take the dialog down in onSave.
      onSave();
    } else {
      showErrorMessages(reply?.data?.errorMessage, 'Failed to create task.');
    }
  };

  return (
    <SideModal
      title="Sub Task"
      isLoading={busy}
      onOkClick={() => void run(createSubTask)}
      onClose={() => void close()}
    >
      <SubTaskForm task={task} setTask={draft.type} />
    </SideModal>
  );
}
