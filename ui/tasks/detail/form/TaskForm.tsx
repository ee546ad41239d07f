import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { isAdmin, isFeatureFlagOn, isSupervisor } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Task } from '@/core/types/task';
import type { TaskTag } from '@/core/types/taskTag';
import { InfoIcon } from '@/core/widgets/InfoIcon';
import { InputV2 } from '@/core/widgets/InputV2';
import { canChangeStatus } from '@/tasks/lookups/canChangeStatus';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { TaskTagPicker } from '@/tasks/tags/TaskTagPicker';
import type { SetTask } from '../taskCopy';
import { BillingFields } from './BillingFields';
import { ClientField } from './ClientField';
import { DatesField } from './DatesField';
import { FormField } from './FormField';
import { PeopleField } from './PeopleField';
import { assignees, reviewers } from './peopleRows';
import { ProjectField } from './ProjectField';
import { ReminderFields } from './ReminderFields';
import { RichTextField } from './RichTextField';
import { SelectField } from './SelectField';
import { TimeBlock } from './TimeBlock';
import { useAutomaticFields } from './useAutomaticFields';
import './TaskForm.css';

export interface TaskFormProps {
  /** The working copy; the container keeps and saves it. */
  task: Task;
  setTask: SetTask;
  /** The task is stored already. */
  isEditMode: boolean;
  /** Reads the task again. */
  fetchTask: () => void;
}

const titleHint = 'Title auto-generates from project and client. You can edit it and add custom text.';

/** Every field of a task that can be changed. */
export function TaskForm({ task, setTask, isEditMode, fetchTask }: TaskFormProps) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  useAutomaticFields(task, setTask, isEditMode);

  const isRestricted =
    !isAdmin() && !isSupervisor() && isFeatureFlagOn(featureFlags.TaskRestrictionForRegularUsers);
  const copy = { task, setTask };

  const put = useCallback((fields: Partial<Task>) => setTask((old) => ({ ...old, ...fields })), [setTask]);
  const putProject = useCallback((projectId: number | null) => put({ projectId }), [put]);
  const putClient = useCallback((clientId: number | null) => put({ clientId }), [put]);
  const putTags = useCallback((tags: TaskTag[]) => put({ tags }), [put]);

  return (
    <div className="task-form">
      <ProjectField projectId={task.projectId} onChange={putProject} />
      <ClientField clientId={task.clientId} onChange={putClient} disabled={isRestricted} />
      <FormField
        label={
          <span className="task-form-label-hint">
            {t('taskForm.taskTitle')}
            <span title={titleHint}>
              <InfoIcon />
            </span>
          </span>
        }
        htmlFor="task-form-title"
        anchor="task-form-title"
      >
        <InputV2
          id="task-form-title"
          name="title"
          aria-label={t('taskForm.taskTitle')}
          placeHolder={t('taskForm.taskTitleDis')}
          autoComplete="off"
          value={task.title}
          onChange={(event) => put({ title: event.target.value })}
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
        data={lookups.statusOptions}
        value={task.status}
        onChange={(status) => put({ status: status ?? undefined })}
        disabled={!canChangeStatus()}
      />
      <PeopleField
        label={t('taskForm.assignee')}
        id="task-form-assignees"
        anchor="task-form-assignees"
        people={assignees}
        users={lookups.users}
        isLocked={isRestricted}
        {...copy}
      />
      <PeopleField
        label={t('taskForm.reviewers')}
        id="task-form-reviewers"
        anchor="task-form-reviewers"
        people={reviewers}
        users={lookups.reviewers}
        isLocked={isRestricted}
        {...copy}
      />
      <DatesField
        label={
          <>
            {t('taskForm.startAndTargetDate')}
            {isFeatureFlagOn(featureFlags.IsDueDateMandatory) && (
              <span className="task-form-required">*</span>
            )}
          </>
        }
        id="task-form-dates"
        anchor="task-form-dates"
        isLocked={isRestricted}
        {...copy}
      />
      <RichTextField
        label={t('taskForm.description')}
        id="task-form-description"
        anchor="task-form-description"
        value={task.description}
        onChange={(description) => put({ description })}
        canBePlain
      />
      {isAdmin() && isFeatureFlagOn(featureFlags.AdminNoteInTask) && (
        <RichTextField
          label={t('taskForm.adminNotes')}
          id="task-form-admin-notes"
          placeholder="Enter admin notes..."
          value={task.adminNote}
          onChange={(adminNote) => put({ adminNote })}
          canBePlain
        />
      )}
      <TimeBlock {...copy} fetchTask={fetchTask} />
      <ReminderFields {...copy} />
      <BillingFields {...copy} hasAdvance={!isEditMode} />
    </div>
  );
}
