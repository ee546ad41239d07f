import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { changeTask, saveTask } from '@/core/api/taskService';
import { showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { Lay, OpenDraft } from '@/core/records/useDraft';
import { getUserCompanyId, getUserId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Task } from '@/core/types/task';
import { useTaskLookups, type TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { generatedTitle, toEditRow, type SheetDraft } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/typedCells';
import type { RefetchTasks } from '../sheetHost';
import { assigneesOf } from './assigneesOf';
import { withRow } from './withRow';

function taskOf({ titleTouched: _, assigneeIds, ...row }: SheetDraft, lookups: TaskLookups): Task {
  const { clientId, projectId, title, targetDate } = row;
  const { clients, projects, users, statusOptions, priorityOptions } = lookups;
  return {
    ...row,
    title: title.trim() || generatedTitle(clientId, projectId, clients, projects),
    companyId: getUserCompanyId(),
    createdBy: getUserId(),
    createdDate: new Date().toISOString(),
    status: statusOptions[0]?.value,
    // The priorities may not have arrived yet.
    priorityId: priorityOptions[0]?.value,
    targetDate: targetDate || undefined,
    isBillable: isFeatureFlagOn(featureFlags.BillableByDefault),
    taskReviewers: [],
    taskAssignees: assigneesOf(assigneeIds, users),
  };
}

/** A title that nobody has typed follows the client and the project also when the task is stored already. */
function titleOver(newest: Task, row: SheetEdit, { clients, projects }: TaskLookups): string {
  const titleOf = ({ clientId, projectId }: Pick<SheetEdit, 'clientId' | 'projectId'>) =>
    generatedTitle(clientId, projectId, clients, projects);
  return row.title === titleOf(toEditRow(newest)) ? titleOf(row) : row.title;
}

/** Creates the task of the new-task row; false when it was refused. */
export function useTaskCreation(refetchTasks: RefetchTasks, highlight: (taskId: number) => void) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  return useCallback(
    async (save: OpenDraft<SheetDraft>['save']): Promise<boolean> => {
      const add = (row: SheetDraft, requestId: string) => saveTask(taskOf(row, lookups), requestId);
      const change = (taskId: number, lay: Lay<SheetDraft>) =>
        changeTask(taskId, (newest) => {
          const row = lay(toEditRow(newest) as SheetDraft);
          return row && withRow(newest, { ...row, title: titleOver(newest, row, lookups) }, lookups.users);
        });
      const body = (await save({ add, change }, replySucceeded))?.data;
      if (!succeeded(body)) {
        showErrorMessages(body?.errorMessage, t('taskSheet.createError'));
        return false;
      }
      showSuccessToast(t('taskSheet.createSuccess'));
      const id = body?.model?.id;
      if (id) highlight(id);
      // The next task can be typed while the list is read.
      void refetchTasks().then((tasks) => {
        if (id && tasks && !tasks.some((task) => task.id === id)) {
          showInfoToast(t('taskSheet.createdOutsideRange'));
        }
      });
      return true;
    },
    [t, lookups, refetchTasks, highlight],
  );
}
