import { useTranslation } from 'react-i18next';
import { CheckBox } from '@/core/inputs/CheckBox';
import { TaskTimer } from '@/core/timer/TaskTimer';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { FormField } from './FormField';
import { SelectField } from './SelectField';
import type { TaskFormProps } from './TaskForm';
import { TimeField } from './TimeField';

const sizes = [
  { label: 'Small', value: 1 },
  { label: 'Medium', value: 3 },
  { label: 'Large', value: 5 },
  { label: 'Extra Large', value: 10 },
];

/** How urgent and how large the work is, and what it takes. */
export function TimeBlock({ task, setTask, fetchTask }: Omit<TaskFormProps, 'isEditMode'>) {
  const { t } = useTranslation();
  const { priorityOptions } = useTaskLookups();
  const copy = { task, setTask };
  return (
    <section className="task-form-section task-form-pairs" data-tour="task-form-time-block">
      <h2>{t('taskForm.addTime')}</h2>
      <SelectField
        label={t('taskForm.priority')}
        id="task-form-priority"
        data={priorityOptions}
        value={task.priorityId}
        onChange={(priorityId) => setTask((old) => ({ ...old, priorityId: priorityId ?? undefined }))}
      />
      <SelectField
        label={t('taskForm.size')}
        id="task-form-size"
        data={sizes}
        value={task.size}
        onChange={(size) => setTask((old) => ({ ...old, size: size ?? undefined }))}
      />
      <TimeField label={t('taskForm.estimate')} id="task-form-estimate" time="estimated" {...copy} />
      <TimeField label={t('taskForm.completed')} id="task-form-completed" time="completed" {...copy}>
        {task.id && <TaskTimer taskId={task.id} taskName={task.title} fetchTask={fetchTask} />}
      </TimeField>
      <TimeField label={t('taskForm.remaining')} id="task-form-remaining" time="remaining" {...copy} />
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
