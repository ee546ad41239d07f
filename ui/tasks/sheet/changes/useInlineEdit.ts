import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { changeTask, getTask, isTaskGone } from '@/core/api/taskService';
import { showErrorToast, showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { draftsOf } from '@/core/records/draftsOf';
import type { Lay, OpenDraft } from '@/core/records/useDraft';
import type { Task } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { missingCell, missingTexts } from '@/tasks/sheet/list/missingCell';
import { toEditRow, typedLabels } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import type { OnTaskUpdated, RefetchTasks } from '../sheetHost';
import { withRow } from './withRow';

/** What is typed in the rows, by task. */
export const rowDrafts = draftsOf<SheetEdit>('rowDrafts', { labels: typedLabels, waits: true });

interface OpenEdit {
  taskId: number;
  /** The whole task; the row is open before it arrives. */
  source?: Task;
  /** It was typed in before, and left. */
  isBack?: boolean;
}

/** A whole task as lists show it, where `status` is a name. */
const listedAs = ({ status: _, parentTaskId: __, ...fields }: Task): Partial<TaskListEntry> => fields;

/** The task as it was loaded for editing: the list may be older than its last change. */
export const upToDate = (task: TaskListEntry, { source }: OpenEdit): TaskListEntry =>
  source ? { ...task, ...listedAs(source) } : task;

/** The row that was left last with something typed in it, or that of the task. */
function leftRow(taskId?: number): OpenEdit | undefined {
  const left = rowDrafts.kept?.list().findLast(([key]) => !taskId || key === String(taskId));
  return left && { taskId: Number(left[0]), isBack: true };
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
  const [edit, setEdit] = useState(() => leftRow());
  const backId = edit?.isBack ? edit.taskId : undefined;
  const openId = edit?.taskId;
  /** The rows on their way to the server, while the next one is being edited. */
  const sending = useRef(new Set<number>());
  const [saving, setSaving] = useState<ReadonlySet<number>>(new Set());
  const close = useCallback(() => {
    if (openId) rowDrafts.kept?.keep(String(openId), undefined);
    // Another row may have been opened while this one was saved.
    setEdit((open) => (open?.taskId === openId ? leftRow() : open));
  }, [openId]);
  useEffect(() => {
    // A deleted one has no row to show it in, and would keep the one before it from coming back.
    if (backId) void isTaskGone(backId).then((isGone) => isGone && close());
  }, [backId, close]);
  const { run } = useOneAtATime();

  const startEdit = useCallback(
    async (taskId: number) => {
      setEdit({ taskId });
      const source = (await getTask(taskId))?.data;
      // What was typed meanwhile stays; it is saved over the task as it is then.
      const isTyped = leftRow(taskId) !== undefined;
      if (!source?.id && !isTyped) {
        showErrorToast(t('taskSheet.editLoadError'));
        // It may have been deleted.
        void refetchTasks();
      }
      setEdit((open) => {
        if (open?.taskId !== taskId || (!source?.id && isTyped)) return open;
        return source?.id ? { ...open, source } : undefined;
      });
    },
    [t, refetchTasks],
  );
  const saveEdit = useCallback(
    async (draft: Pick<OpenDraft<SheetEdit>, 'value' | 'save'>) => {
      if (!openId || !draft.value) return;
      const missing = missingCell(draft.value, true);
      if (missing) return showErrorToast(t(missingTexts[missing]));
      const save = async () => {
        let stored: Task | undefined;
        const change = (taskId: number, lay: Lay<SheetEdit>) =>
          changeTask(taskId, (newest) => {
            const row = lay(toEditRow(newest));
            return (stored = row && withRow(newest, row, users));
          });
        const reply = await draft.save({ change }, replySucceeded);
        if (!succeeded(reply?.data))
          return showErrorMessages(reply?.data?.errorMessage, t('taskSheet.updateError'));
        showSuccessToast(t('taskSheet.updateSuccess'));
        close();
        highlight(openId);
        if (stored) onTaskUpdated?.(openId, listedAs(stored));
        void refetchTasks().then((tasks) => {
          if (tasks && !tasks.some(({ id }) => id === openId)) showInfoToast(t('taskSheet.updatedNotListed'));
        });
      };
      await run(async () => {
        setSaving(new Set(sending.current.add(openId)));
        await save();
        sending.current.delete(openId);
        setSaving(new Set(sending.current));
        // A refused row is back at once, or after the one that is open now.
        setEdit((open) => open ?? leftRow(openId));
      }, openId);
    },
    [openId, t, users, run, close, highlight, onTaskUpdated, refetchTasks],
  );

  const isSaving = openId !== undefined && saving.has(openId);
  return useMemo(
    () => ({ edit, isSaving, startEdit, cancelEdit: close, saveEdit }),
    [edit, isSaving, startEdit, close, saveEdit],
  );
}

export type InlineEdit = ReturnType<typeof useInlineEdit>;
