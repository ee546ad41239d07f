import { useCallback, useState } from 'react';
import { TaskSideModal } from '@/tasks/door';

/** Opens a task beside the report; its dialog is called after the task unless it has a title. */
export function useTaskDialog(title?: string) {
  const [taskId, openTask] = useState<number>();
  const close = useCallback(() => openTask(undefined), []);
  const taskDialog = (
    <TaskSideModal
      isOpen={taskId !== undefined}
      taskId={taskId}
      title={title ?? `Task #${taskId}`}
      onClose={close}
    />
  );
  return { openTask, taskDialog };
}
