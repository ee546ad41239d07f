import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { saveTask } from '@/core/api/taskService';
import { showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserCompanyId, getUserId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Task } from '@/core/types/task';
import { useTaskLookups, type TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { generatedTitle, type SheetDraft } from '@/tasks/sheet/list/rowStates';
import type { RefetchTasks } from '../sheetHost';
import { assigneesOf } from './assigneesOf';

function taskOf(draft: SheetDraft, lookups: TaskLookups): Task {
  const { clientId, projectId, title, startDate, targetDate, assigneeIds } = draft;
  const { clients, projects, users, statusOptions, priorityOptions } = lookups;
  return {
    title: title.trim() || generatedTitle(clientId, projectId, clients, projects),
    clientId,
    projectId,
    companyId: getUserCompanyId(),
    createdBy: getUserId(),
    createdDate: new Date().toISOString(),
    status: statusOptions[0]?.value,
    // The priorities may not have arrived yet.
    priorityId: priorityOptions[0]?.value,
    startDate,
    targetDate: targetDate || undefined,
    isBillable: isFeatureFlagOn(featureFlags.BillableByDefault),
    taskReviewers: [],
    taskAssignees: assigneesOf(assigneeIds, users),
  };
}

/** Creates the task of the new-task row; false when it was refused. */
export function useTaskCreation(refetchTasks: RefetchTasks, highlight: (taskId: number) => void) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  return useCallback(
    async (draft: SheetDraft, requestId: string): Promise<boolean> => {
      const body = (await saveTask(taskOf(draft, lookups), requestId))?.data;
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
