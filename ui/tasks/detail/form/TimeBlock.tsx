/*
 * Lays out the part of the task form for priority, size, the three times and the billable mark. It
 * keeps no state of its own: values are read from the task passed in, and the controls are handed
 * setTask to write changes back, so the parent's copy is the single source. The timer is made only
 * once the task has an id, since it needs one.
 */
import { useTranslation } from 'react-i18next';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import { TaskTimer } from '@/core/timer/TaskTimer';
import type { Task } from '@/core/types/task';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';
import { SelectField } from './SelectField';
import { TimeFields } from './TimeFields';

/**
 * The task holds the number, not the label: Large is 5. A label can change without touching a
 * task, while a changed number would no longer match tasks that hold the old one.
 */
const sizes = [
  { label: 'Small', value: 1 },
  { label: 'Medium', value: 3 },
  { label: 'Large', value: 5 },
  { label: 'Extra Large', value: 10 },
];

interface Props {
  task: Task;
  setTask: SetTask;
  /**
   * Only passed on to the timer; nothing in this block calls it.
   */
  fetchTask: () => void;
}

/** How urgent and how large the work is, and what it takes. */
export function TimeBlock({ task, setTask, fetchTask }: Props) {
  const { t } = useTranslation();
  const { priorityOptions } = useTaskLookups();
  return (
    <section className="task-form-section task-form-pairs" data-tour="task-form-time-block">
      <h2>{t('taskForm.addTime')}</h2>
      <SelectField
        label={t('taskForm.priority')}
        id="task-form-priority"
        name="priorityId"
        data={priorityOptions}
        value={task.priorityId}
        setTask={setTask}
      />
      <SelectField
        label={t('taskForm.size')}
        id="task-form-size"
        name="size"
        data={sizes}
        value={task.size}
        setTask={setTask}
      />
      <TimeFields
        idPrefix="task-form"
        labels={[t('taskForm.estimate'), t('taskForm.completed'), t('taskForm.remaining')]}
        task={task}
        setTask={setTask}
        timer={task.id && <TaskTimer taskId={task.id} taskName={task.title} fetchTask={fetchTask} />}
      />
      <FormField label={t('taskForm.billable')} htmlFor="task-form-billable">
        <CheckBox
          id="task-form-billable"
          label={t('taskForm.billDisc')}
          checked={task.isBillable ?? false}
          onChange={({ target: { checked } }) => setTask((old) => ({ ...old, isBillable: checked }))}
        />
      </FormField>
    </section>
  );
}
