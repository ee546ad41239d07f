import type { Task } from '@/core/types/task';
import { InputV2 } from '@/core/widgets/InputV2';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { DatesField } from '../form/DatesField';
import { FormField } from '../form/FormField';
import { PeopleField } from '../form/PeopleField';
import { assignees, reviewers } from '../form/peopleRows';
import { RichTextField } from '../form/RichTextField';
import { SelectField } from '../form/SelectField';
import { TimeField } from '../form/TimeField';
import type { SetTask } from '../taskCopy';
import '../form/TaskForm.css';
import './SubTaskForm.css';

interface Props {
  task: Task;
  setTask: SetTask;
}

/** The fields of a new sub-task. */
export function SubTaskForm({ task, setTask }: Props) {
  const { statusOptions, priorityOptions, users } = useTaskLookups();
  const copy = { task, setTask };
  const put = (fields: Partial<Task>) => setTask((old) => ({ ...old, ...fields }));
  return (
    <div className="task-form sub-task-form">
      <FormField label="Task Title" htmlFor="sub-task-title">
        <InputV2
          id="sub-task-title"
          name="title"
          autoComplete="off"
          value={task.title}
          onChange={(event) => put({ title: event.target.value })}
        />
      </FormField>
      <SelectField
        label="Status"
        id="sub-task-status"
        data={statusOptions}
        value={task.status}
        onChange={(status) => put({ status: status ?? undefined })}
      />
      <PeopleField label="Assignees" id="sub-task-assignees" people={assignees} users={users} {...copy} />
      <PeopleField label="Reviewers" id="sub-task-reviewers" people={reviewers} users={users} {...copy} />
      <DatesField label="Start & Target Date" id="sub-task-dates" {...copy} />
      <RichTextField
        label="Description"
        id="sub-task-description"
        value={task.description}
        onChange={(description) => put({ description })}
      />
      <section className="task-form-section task-form-pairs">
        <h2>Add Time</h2>
        <SelectField
          label="Priority"
          id="sub-task-priority"
          data={priorityOptions}
          value={task.priorityId}
          onChange={(priorityId) => put({ priorityId: priorityId ?? undefined })}
        />
        <TimeField label="Estimate(HH:MM)" id="sub-task-estimate" time="estimated" {...copy} />
        <TimeField label="Completed(HH:MM)" id="sub-task-completed" time="completed" {...copy} />
        <TimeField label="Remaining(HH:MM)" id="sub-task-remaining" time="remaining" {...copy} />
      </section>
    </div>
  );
}
