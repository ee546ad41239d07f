import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { saveTask } from '@/core/api/taskService';
import { showInfoToast, showSuccessToast, showWaiting } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { OpenDraft } from '@/core/records/useDraft';
import { getUserCompanyId, getUserId, isFeatureFlagOn } from '@/core/session/loginStore';
import { featureFlags } from '@/core/tables/featureFlags';
import type { Task } from '@/core/types/task';
import { useTaskLookups, type TaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { generatedTitle, type SheetDraft } from '@/tasks/sheet/list/rowStates';
import type { RefetchTasks } from '../sheetHost';
import { assigneesOf } from './assigneesOf';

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

/** Creates the task of the new-task row; false when it was refused. */
export function useTaskCreation(refetchTasks: RefetchTasks, highlight: (taskId: number) => void) {
  const { t } = useTranslation();
  const lookups = useTaskLookups();
  return useCallback(
    async (save: OpenDraft<SheetDraft>['save']): Promise<boolean> => {
      const add = (row: SheetDraft, requestId: string) => saveTask(taskOf(row, lookups), requestId);
      // The row is free for the next task at once: without a word this one would be typed again.
      const endNotice = showWaiting(t('common.saving'));
      const body = (await save({ add }, replySucceeded).finally(endNotice))?.data;
      if (!succeeded(body)) {
        showErrorMessages(body?.errorMessage, t('taskSheet.createError'));
        // The user looks whether it is there.
        if (body?.isInDoubt) void refetchTasks();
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
