import i18next from 'i18next';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { changeTask, getTask, isTaskGone } from '@/core/api/taskService';
import { showErrorToast, showInfoToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { same } from '@/core/records/changesOf';
import { withStored } from '@/core/records/withChanges';
import type { CompanyUser } from '@/core/types/companyUser';
import type { Task, TaskAssignee } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { mergeReread } from '@/tasks/detail/copy/taskCopy';
import { warnOfTextsChangedTwice } from '@/tasks/detail/warnOfTextsChangedTwice';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import type { SheetEdit } from '@/tasks/sheet/list/rowStates';
import { missingCell, missingTexts } from '@/tasks/sheet/list/missingCell';
import { keepOpenRow, openRow } from './openRow';
import type { TypedRow } from './typedRow';
import type { OnTaskUpdated, RefetchTasks } from '../sheetHost';
import { assigneesOf } from './assigneesOf';

interface OpenEdit {
  taskId: number;
  /** The whole task; the row is open before it arrives. */
  source?: Task;
  /** No news to the user: a colleague's title that was told, and what was sent from here, whose answers may be lost. */
  known?: readonly Partial<Task>[];
  /** What was typed so far: it outlives the row, which a filter may hide for a while. */
  typed: { current?: TypedRow };
  /** It was typed in before, and left. */
  isBack?: boolean;
}

const editableOf = ({ clientId, projectId, title, startDate, targetDate, taskAssignees }: Task) => ({
  clientId,
  projectId,
  title,
  startDate,
  targetDate,
  taskAssignees,
});

/** The task as it was loaded for editing: the list may be older than its last change. */
export const upToDate = (task: TaskListEntry, { source }: OpenEdit): TaskListEntry =>
  source ? { ...task, ...editableOf(source) } : task;

/** The row's content in the form in which a task holds it. */
const fieldsOf = (row: SheetEdit, users: readonly CompanyUser[], present: readonly TaskAssignee[]) => ({
  clientId: row.clientId,
  projectId: row.projectId,
  title: row.title.trim(),
  startDate: row.startDate || null,
  targetDate: row.targetDate || null,
  taskAssignees: assigneesOf(row.assigneeIds, users, present),
});

interface Settings {
  refetchTasks: RefetchTasks;
  onTaskUpdated?: OnTaskUpdated;
  highlight: (taskId: number) => void;
}

function beginAgain(taskId?: number): OpenEdit | undefined {
  const left = openRow(taskId);
  return left && { ...left, isBack: true };
}

/** Editing one row in place: the task is loaded first and saved whole. */
export function useInlineEdit({ refetchTasks, onTaskUpdated, highlight }: Settings) {
  const { t } = useTranslation();
  const { users } = useTaskLookups();
  const [edit, setEdit] = useState(() => beginAgain());
  const backId = edit?.isBack ? edit.taskId : undefined;
  const openId = edit?.taskId;
  /** The rows on their way to the server, while the next one is being edited. */
  const sending = useRef(new Set<number>());
  const [saving, setSaving] = useState<ReadonlySet<number>>(new Set());
  const close = useCallback(() => {
    if (openId) keepOpenRow(openId);
    // Another row may have been opened while this one was saved.
    const next = beginAgain();
    const isOnItsWay = next && sending.current.has(next.taskId);
    setEdit((open) => (open?.taskId !== openId ? open : isOnItsWay ? undefined : next));
  }, [openId]);
  useEffect(() => {
    if (!backId) return;
    // A deleted one has no row to show it in, and would keep the one before it from coming back.
    void isTaskGone(backId).then((isGone) =>
      isGone ? close() : showInfoToast(i18next.t('records.changesBack')),
    );
  }, [backId, close]);
  const { run } = useOneAtATime();

  const startEdit = useCallback(
    async (taskId: number) => {
      const opened = beginAgain(taskId) ?? { taskId, typed: {} };
      const { typed } = opened;
      setEdit(opened);
      const source = (await getTask(taskId))?.data;
      const isRead = Boolean(source?.id);
      // What was typed meanwhile stays; it is saved over the task as it is then.
      const isTyped = typed.current && !same(typed.current.now, typed.current.from);
      if (!isRead && !isTyped) showErrorToast(t('taskSheet.editLoadError'));
      setEdit((open) => {
        if (open?.typed !== typed || (!isRead && isTyped)) return open;
        return isRead ? { ...open, source } : undefined;
      });
    },
    [t],
  );
  const saveEdit = useCallback(
    async ({ now: typed, from }: TypedRow) => {
      if (!edit) return;
      const { taskId } = edit;
      const missing = missingCell(typed, true);
      if (missing) return showErrorToast(t(missingTexts[missing]));
      const know = (stored: Partial<Task>) =>
        setEdit((open) =>
          open?.taskId === taskId ? { ...open, known: [...(open.known ?? []), stored] } : open,
        );
      const save = async () => {
        let sent: Task | undefined;
        const lay = (read: Task) => {
          const source = edit.source ?? read;
          const present = [...(source.taskAssignees ?? []), ...(read.taskAssignees ?? [])];
          const fields = fieldsOf(typed, users, present);
          const copy = { ...source, ...fields };
          const opened = { ...source, ...fieldsOf(from, users, present) };
          const loaded = withStored(opened, read, copy, ...(edit.known ?? []));
          if (warnOfTextsChangedTwice(copy, loaded, read)) {
            know({ title: read.title });
            return undefined;
          }
          know(fields);
          return (sent = mergeReread(copy, loaded, read));
        };
        const body = (await changeTask(taskId, lay))?.data;
        if (!succeeded(body)) return showErrorMessages(body?.errorMessage, t('taskSheet.updateError'));
        showSuccessToast(t('taskSheet.updateSuccess'));
        close();
        highlight(taskId);
        if (sent) onTaskUpdated?.(taskId, editableOf(sent));
        void refetchTasks().then((tasks) => {
          if (tasks && !tasks.some(({ id }) => id === taskId))
            showInfoToast(t('taskSheet.updatedOutsideRange'));
        });
      };
      await run(async () => {
        setSaving(new Set(sending.current.add(taskId)));
        await save();
        sending.current.delete(taskId);
        setSaving(new Set(sending.current));
        // A refused row is back at once, or after the one that is open now.
        setEdit((open) => open ?? beginAgain(taskId));
      }, taskId);
    },
    [edit, t, users, run, close, highlight, onTaskUpdated, refetchTasks],
  );

  const isSaving = edit !== undefined && saving.has(edit.taskId);
  return useMemo(
    () => ({ edit, isSaving, startEdit, cancelEdit: close, saveEdit }),
    [edit, isSaving, startEdit, close, saveEdit],
  );
}

export type InlineEdit = ReturnType<typeof useInlineEdit>;
