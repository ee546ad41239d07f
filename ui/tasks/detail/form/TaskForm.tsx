/*
 * Lays out the fields of a task and passes every edit to the container, which owns the working
 * copy. The user's own entries go through setTask, while automatic values and stored tags go
 * through fillIn. Leaving a field lets useAutomaticFields fill in what was left empty. Rights are
 * worked out here and handed down as disabled or isLocked, and a fault from saving is both focused
 * and shown at its field.
 */
import { memo, useCallback, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { isAdmin, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { FillIn } from '@/core/records/useDraft';
import type { Task } from '@/core/types/task';
import type { TaskTag } from '@/core/types/taskTag';
import { InfoIcon } from '@/core/controls/icons/InfoIcon';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { TITLE_LENGTH } from '@/core/text/taskTitle';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TaskTagPicker } from '@/tasks/tags/TaskTagPicker';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import type { TaskFault } from '@/tasks/detail/useSaveTask';
import { BillingFields } from './BillingFields';
import { ClientField } from './ClientField';
import { DatesField } from './DatesField';
import { FormField } from './FormField';
import { isRestrictedUser, mayEnterDates } from '@/tasks/lookups/isRestrictedUser';
import { PeopleFields } from './PeopleFields';
import { ProjectField } from './ProjectField';
import { ReminderFields } from './ReminderFields';
import { RichTextField } from './RichTextField';
import { SelectField } from './SelectField';
import { TimeBlock } from './TimeBlock';
import { useAutomaticFields } from './useAutomaticFields';
import './TaskForm.css';

interface Props {
  /** The working copy; the container keeps and saves it. */
  task: Task;
  /**
   * The updater form is used throughout, so two changes in a row do not overwrite each other.
   */
  setTask: SetTask;
  /** For what is not the user's own entry. */
  fillIn: FillIn<Task>;
  /** The task is stored already. */
  isEditMode: boolean;
  /** Reads the task again. */
  fetchTask: () => void;
  /** Tags are stored at once, without the rest of the form. */
  onTagsStored?: () => void;
  /** The field that kept the task from being saved. */
  fault?: TaskFault;
}

/**
 * These ids must match the rendered inputs. The second is put together by DatesField from its id
 * and the field name, so a change there has to be made here too.
 */
const faultyInput = { title: 'task-form-title', targetDate: 'task-form-dates-targetDate' };

/** Every field of a task that can be changed. */
export const TaskForm = memo(function TaskForm({
  task,
  setTask,
  fillIn,
  isEditMode,
  fetchTask,
  onTagsStored,
  fault,
}: Props) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  // Returns the function that runs on blur; the hook also gets the task and the edit mode, as a
  // stored task is not to be filled in like a new one.
  const fillLeftEmpty = useAutomaticFields(task, fillIn, isEditMode);
  // Depends on the fault alone, so typing does not pull the focus back. A new fault object for the
  // same field focuses it again.
  useEffect(() => {
    if (fault) document.getElementById(faultyInput[fault.field])?.focus();
  }, [fault]);

  const isReadOnly = useIsReadOnly();
  // Locks the client and the people. Status and dates have checks of their own, so a restricted
  // user may still change the project, the title and the priority.
  const isRestricted = isReadOnly || isRestrictedUser();
  const putTags = useCallback(
    (tags: TaskTag[]) => {
      // The picker has stored the tags already, so they are taken over through fillIn and do not
      // count as an unsaved entry of the user.
      fillIn((old) => ({ ...old, tags }));
      onTagsStored?.();
    },
    [fillIn, onTagsStored],
  );

  // React's onBlur bubbles, so one handler here covers all fields inside: an estimate that was
  // emptied gets the project's 150 minutes back on the next click elsewhere. A fault text shows
  // only while its field is still empty; a title of mere spaces counts as empty, and the first
  // real character hides the message even though `fault` is still set. The tag picker needs a
  // stored task to write to, and its key gives it fresh state when another task is shown.
  return (
    <div className="task-form quiet-fields" onBlur={fillLeftEmpty}>
      <ProjectField projectId={task.projectId} setTask={setTask} />
      <ClientField clientId={task.clientId} setTask={setTask} disabled={isRestricted} />
      <FormField
        label={
          <span className="task-form-label-hint">
            {t('taskForm.taskTitle')}
            <span title={t('taskForm.taskTitleDis')}>
              <InfoIcon />
            </span>
          </span>
        }
        htmlFor="task-form-title"
        anchor="task-form-title"
        fault={fault?.field === 'title' && !task.title?.trim() ? fault.text : undefined}
      >
        <InputV2
          id="task-form-title"
          name="title"
          maxLength={TITLE_LENGTH}
          aria-label={t('taskForm.taskTitle')}
          aria-invalid={fault?.field === 'title' && !task.title?.trim()}
          placeHolder={t('taskForm.taskTitleDis')}
          autoComplete="off"
          value={task.title}
          onChange={({ target: { value } }) => setTask((old) => ({ ...old, title: value }))}
        />
      </FormField>
      {isEditMode && task.id && (
        <FormField label={t('taskForm.tags')}>
          <TaskTagPicker key={task.id} taskId={task.id} initialTags={task.tags} onChange={putTags} />
        </FormField>
      )}
      <SelectField
        label={t('taskForm.status')}
        id="task-form-status"
        anchor="task-form-status"
        name="status"
        data={lookups.statusOptions}
        value={task.status}
        setTask={setTask}
        disabled={!canChangeStatus()}
      />
      <PeopleFields
        idPrefix="task-form"
        labels={[t('taskForm.assignee'), t('taskForm.reviewers')]}
        users={lookups.users}
        reviewers={lookups.reviewers}
        task={task}
        setTask={setTask}
        isLocked={isRestricted}
      />
      <DatesField
        label={t('taskForm.startAndTargetDate')}
        id="task-form-dates"
        startDate={task.startDate}
        targetDate={task.targetDate}
        setTask={setTask}
        isRequired={isFeatureFlagOn(featureFlags.IsDueDateMandatory)}
        fault={fault?.field === 'targetDate' && !task.targetDate ? fault.text : undefined}
        isLocked={isReadOnly || !mayEnterDates(isEditMode)}
      />
      <RichTextField
        label={t('taskForm.description')}
        id="task-form-description"
        anchor="task-form-description"
        name="description"
        value={task.description}
        setTask={setTask}
        canBePlain
      />
      {isAdmin() && isFeatureFlagOn(featureFlags.AdminNoteInTask) && (
        <RichTextField
          label={t('taskForm.adminNotes')}
          id="task-form-admin-notes"
          placeholder="Enter admin notes..."
          name="adminNote"
          value={task.adminNote}
          setTask={setTask}
          canBePlain
        />
      )}
      <TimeBlock task={task} setTask={setTask} fetchTask={fetchTask} />
      <ReminderFields task={task} setTask={setTask} />
      <BillingFields task={task} setTask={setTask} hasAdvance={!isEditMode} />
    </div>
  );
});
