import { X } from 'lucide-react';
import { useEffect, useRef, useState, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import type { SheetSelectHandle } from '@/core/controls/selects/SheetSelect';
import { same } from '@/core/records/changesOf';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { isRestrictedUser } from '@/tasks/lookups/isRestrictedUser';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { columns, type SheetColumn } from '@/tasks/sheet/list/sheetColumns';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import { SheetStatusPill } from '@/core/sheet/cells/SheetStatusPill';
import { cellsInOrder } from '@/core/sheet/table/cellsInOrder';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import type { MeasureRow } from '@/core/sheet/table/SheetRows';
import { keepOpenRow } from '../changes/openRow';
import { followTask, type TypedRow } from '../changes/typedRow';
import { useTypedCells } from './useTypedCells';

interface Props {
  task: TaskListEntry;
  isSaving: boolean;
  onSave: (typed: TypedRow) => void;
  onCancel: () => void;
  /** Keeps what was typed while the row itself is out of sight. */
  typed: { current?: TypedRow };
  /** Several assignees make the row higher. */
  measure: MeasureRow;
}

/** A task that is edited in its row. */
export function TaskSheetEditRow({ task, isSaving, onSave, onCancel, typed, measure }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const [edit, setEdit] = useState(() => {
    const start = toEditRow(task);
    return typed.current ?? { now: start, from: start };
  });
  const next = followTask(edit, toEditRow(task));
  if (!same(next, edit)) setEdit(next);
  const first = useRef<SheetSelectHandle>(null);
  const taskId = task.id;
  const isLocked = isRestrictedUser();

  useEffect(() => {
    // A refused row opens again by itself, perhaps while something else is typed.
    if (!document.activeElement?.matches('input, textarea')) first.current?.focus();
  }, []);
  useEffect(() => {
    typed.current = edit;
    keepOpenRow(taskId, edit);
  }, [typed, edit, taskId]);
  // The selects are disabled while the row is saved and lose the focus; after a refusal the user goes on there.
  useEffect(() => {
    if (!isSaving) return;
    const focused = document.activeElement as HTMLElement | null;
    return () => {
      if (document.activeElement === document.body) focused?.focus();
    };
  }, [isSaving]);

  const save = () => {
    if (!isSaving && !goToWrongDay('.task-sheet-edit')) onSave(edit);
  };
  const cells: Record<SheetColumn, ReactElement> = {
    id: <td className="sheet-id">{task.id}</td>,
    ...useTypedCells({
      idPrefix: 'tsheet-edit',
      value: edit.now,
      onChange: (fields) => setEdit((old) => ({ ...old, now: { ...old.now, ...fields } })),
      isDisabled: isSaving,
      task,
      isLocked,
      [isLocked ? 'projectRef' : 'clientRef']: first,
    }),
    status: (
      <td>
        <SheetStatusPill
          statusId={task.statusId}
          statusOptions={statusList}
          fallbackLabel={task.status}
          readOnly
        />
      </td>
    ),
  };
  return (
    <tr ref={measure} className="task-sheet-edit" data-task={task.id} onKeyDown={rowKeys(save, onCancel)}>
      <td />
      {cellsInOrder(columns, cells)}
      <td />
      <td>
        <span className="sheet-actions">
          <span title={t('taskSheet.save')}>
            <SaveIconButton onClick={save} />
          </span>
          <button
            type="button"
            className="sheet-action"
            title={t('taskSheet.cancelEdit')}
            aria-label={t('taskSheet.cancelEdit')}
            onClick={onCancel}
            // Enter on this button cancels; the row would save.
            onKeyDown={(event) => event.key === 'Enter' && event.stopPropagation()}
          >
            <X size={16} strokeWidth={1.75} aria-hidden />
          </button>
        </span>
      </td>
    </tr>
  );
}
