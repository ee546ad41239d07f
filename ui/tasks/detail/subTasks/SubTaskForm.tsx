/*
 * Lays out the fields for a sub-task without keeping any of their values. Each field shows its
 * part of the given task and reports changes through setTask, so the container's draft remains the
 * one place where the sub-task lives. The choices for status, priority and people come from the
 * board's lookups.
 */
import type { Task } from '@/core/types/task';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { TITLE_LENGTH } from '@/core/text/taskTitle';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import { isTargetDateAsked } from '@/tasks/lookups/isRestrictedUser';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { DatesField } from '../form/DatesField';
import { FormField } from '../form/FormField';
import { PeopleFields } from '../form/PeopleFields';
import { RichTextField } from '../form/RichTextField';
import { SelectField } from '../form/SelectField';
import { TimeFields } from '../form/TimeFields';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import '../form/TaskForm.css';
import './SubTaskForm.css';

interface Props {
  task: Task;
  /**
   * Takes a function from the old task to the new one, as the title field shows. Spreading the old
   * task keeps the other fields, and building on the old value rather than on the drawn one keeps
   * quick changes from overwriting each other.
   */
  setTask: SetTask;
}

/** The fields of a new sub-task. */
export function SubTaskForm({ task, setTask }: Props) {
  // The same users are offered as assignees and as reviewers, so one person can be picked from
  // both lists.
  const { statusOptions, priorityOptions, users } = useTaskLookups();
  // The ids begin with "sub-task" because ids must be unique in a page and a label finds its field
  // by id; a clash with another task form would send a click on a label to the wrong field. The
  // status is shown but locked for users who may not change it.
  return (
    <div className="task-form sub-task-form">
      <FormField label="Task Title" htmlFor="sub-task-title">
        <InputV2
          id="sub-task-title"
          name="title"
          maxLength={TITLE_LENGTH}
          autoComplete="off"
          value={task.title}
          onChange={({ target: { value } }) => setTask((old) => ({ ...old, title: value }))}
        />
      </FormField>
      <SelectField
        label="Status"
        id="sub-task-status"
        name="status"
        data={statusOptions}
        value={task.status}
        setTask={setTask}
        disabled={!canChangeStatus()}
      />
      <PeopleFields
        idPrefix="sub-task"
        labels={['Assignees', 'Reviewers']}
        users={users}
        reviewers={users}
        task={task}
        setTask={setTask}
      />
      <DatesField
        label="Start & Target Date"
        id="sub-task-dates"
        startDate={task.startDate}
        targetDate={task.targetDate}
        setTask={setTask}
        isRequired={isTargetDateAsked(false)}
      />
      <RichTextField
        label="Description"
        id="sub-task-description"
        name="description"
        value={task.description}
        setTask={setTask}
      />
      <section className="task-form-section task-form-pairs">
        <h2>Add Time</h2>
        <SelectField
          label="Priority"
          id="sub-task-priority"
          name="priorityId"
          data={priorityOptions}
          value={task.priorityId}
          setTask={setTask}
        />
        <TimeFields
          idPrefix="sub-task"
          labels={['Estimate(HH:MM)', 'Completed(HH:MM)', 'Remaining(HH:MM)']}
          task={task}
          setTask={setTask}
        />
      </section>
    </div>
  );
}
