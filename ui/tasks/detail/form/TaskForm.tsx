import { useTranslation } from 'react-i18next';
import type { Task } from '@/core/types/task';
import { TextField } from '@/core/widgets/TextField';
import type { SetTask } from '../taskCopy';

export interface TaskFormProps {
  /** The working copy; the container keeps and saves it. */
  task: Task;
  setTask: SetTask;
  /** The task is stored already. */
  isEditMode: boolean;
  /** Reads the task again. */
  fetchTask: () => void;
}

/** Every field of a task that can be changed. */
export function TaskForm({ task, setTask }: TaskFormProps) {
  const { t } = useTranslation();
  return (
    <TextField
      label={t('taskForm.taskTitle')}
      value={task.title}
      onChange={({ target: { value } }) => setTask((old) => ({ ...old, title: value }))}
    />
  );
}
