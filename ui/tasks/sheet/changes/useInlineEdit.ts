import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { editTask, getTask } from '@/core/api/taskService';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import type { Task } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { SheetEdit } from '../shared/rowStates';
import type { OnTaskUpdated, RefetchTasks } from '../sheetHost';
import { assigneesOf } from './assigneesOf';

export interface OpenEdit {
  taskId: number;
  /** The whole task as it was loaded; what the row does not show goes back unchanged. */
  source: Task;
  /** What was typed so far: it outlives the row, which a filter may hide for a while. */
  typed: { current?: SheetEdit };
}

/** The task as it was loaded for editing: the list may be older than its last change. */
export function upToDate(task: TaskListEntry, { source }: OpenEdit): TaskListEntry {
  const { clientId, projectId, title, startDate, targetDate, taskAssignees } = source;
  const loaded = { clientId, projectId, title, startDate, targetDate, taskAssignees };
  return {
    ...task,
    ...Object.fromEntries(Object.entries(loaded).filter(([, value]) => value !== undefined)),
  };
}

interface Settings {
  refetchTasks: RefetchTasks;
  onTaskUpdated?: OnTaskUpdated;
  highlight: (taskId: number) => void;
}

/** Editing one row in place: the task is loaded first and saved whole. */
export function useInlineEdit({ refetchTasks, onTaskUpdated, highlight }: Settings) {
  const { t } = useTranslation();
  const { users } = useTaskLookups();
  const [edit, setEdit] = useState<OpenEdit>();
  const [isBusy, setBusy] = useState(false);
  const busy = useRef(false);

  const whileBusy = useCallback(async (action: () => Promise<void>) => {
    if (busy.current) return;
    busy.current = true;
    setBusy(true);
    try {
      await action();
    } finally {
      busy.current = false;
      setBusy(false);
    }
  }, []);

  const startEdit = useCallback(
    (taskId: number) =>
      whileBusy(async () => {
        const source = (await getTask(taskId))?.data;
        if (!source?.id) return showErrorToast(t('taskSheet.editLoadError'));
        setEdit({ taskId, source, typed: {} });
      }),
    [t, whileBusy],
  );
  const cancelEdit = useCallback(() => setEdit(undefined), []);

  const saveEdit = useCallback(
    async (typed: SheetEdit) => {
      if (!edit || busy.current) return;
      const { taskId, source } = edit;
      const title = typed.title.trim();
      if (!typed.clientId) return showErrorToast(t('taskSheet.clientRequired'));
      if (!typed.projectId) return showErrorToast(t('taskSheet.projectRequired'));
      if (!title) return showErrorToast(t('taskSheet.titleRequired'));
      await whileBusy(async () => {
        const changes = {
          clientId: typed.clientId,
          projectId: typed.projectId,
          title,
          // Laid over the loaded task, so that an emptied date doesn't come back.
          startDate: typed.startDate || undefined,
          targetDate: typed.targetDate || undefined,
          taskAssignees: assigneesOf(typed.assigneeIds, users, source.taskAssignees),
        };
        const body = (await editTask({ ...source, ...changes }))?.data;
        if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('taskSheet.updateError'));
        showSuccessToast(t('taskSheet.updateSuccess'));
        setEdit(undefined);
        highlight(taskId);
        onTaskUpdated?.(taskId, changes);
        void refetchTasks();
      });
    },
    [edit, t, users, whileBusy, highlight, onTaskUpdated, refetchTasks],
  );

  return { edit, isBusy, startEdit, cancelEdit, saveEdit };
}

export type InlineEdit = ReturnType<typeof useInlineEdit>;
