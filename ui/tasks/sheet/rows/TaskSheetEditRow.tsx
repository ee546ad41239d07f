/*
 * Shows one task as a row of inputs and hands its draft to `onSave`. The listed task is turned
 * into the read values, `useDraft` keeps what is typed under the task's id, and `TypedCells` shows
 * the draft or, while it has no value, the read values. Each change is merged into the draft field
 * by field. The save button and the row's keys run the same `save`.
 */
import { X } from 'lucide-react';
import { useEffect, useMemo, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { goToWrongDay } from '@/core/controls/dialogs/goToWrongDay';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import type { SheetSelectHandle } from '@/core/controls/selects/SheetSelect';
import { useDraft, type OpenDraft } from '@/core/records/useDraft';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { isRestrictedUser } from '@/tasks/lookups/isRestrictedUser';
import { toEditRow } from '@/tasks/sheet/list/rowStates';
import type { SheetEdit } from '@/tasks/sheet/list/cellEditors';
import { rowKeys } from '@/core/sheet/table/rowKeys';
import type { MeasureRow } from '@/core/sheet/table/SheetRows';
import { rowDrafts } from '../changes/useInlineEdit';
import { TypedCells } from './TypedCells';

interface Props {
  task: TaskListEntry;
  isSaving: boolean;
  /**
   * Gets the whole open draft as `useDraft` returned it, not just the typed values.
   */
  onSave: (draft: OpenDraft<SheetEdit>) => void;
  onCancel: () => void;
  /** Several assignees make the row higher. */
  measure: MeasureRow;
}

/** A task that is edited in its row. */
export function TaskSheetEditRow({ task, isSaving, onSave, onCancel, measure }: Props) {
  const { t } = useTranslation();
  // Built anew only for another `task` object, so a render caused by typing gives `useDraft` the
  // same read values.
  const read = useMemo(() => toEditRow(task), [task]);
  const draft = useDraft(rowDrafts, task.id, read);
  // The select that takes the focus on opening: the client, or the project when the client is
  // locked. The computed prop name in the JSX decides which one receives this ref.
  const first = useRef<SheetSelectHandle>(null);
  const isLocked = isRestrictedUser();

  useEffect(() => {
    // A refused row opens again by itself, perhaps while something else is typed.
    if (!document.activeElement?.matches('input, textarea')) first.current?.focus();
  }, []);
  // The selects are disabled while the row is saved and lose the focus; after a refusal the user goes on there.
  useEffect(() => {
    // Only a run that finds a save going on leaves a cleanup behind, so the cleanup comes when
    // `isSaving` falls back to false or the row goes away.
    if (!isSaving) return;
    const focused = document.activeElement as HTMLElement | null;
    return () => {
      // The body is the active element when no field has the focus. Whoever has moved to another
      // field meanwhile stays there.
      if (document.activeElement === document.body) focused?.focus();
    };
  }, [isSaving]);

  const save = () => {
    // While a save runs the check of the days isn't even asked, so a second Enter neither moves
    // the focus nor sends the draft twice.
    if (!isSaving && !goToWrongDay('.task-sheet-edit')) onSave(draft);
  };
  return (
    <tr ref={measure} className="task-sheet-edit" data-task={task.id} onKeyDown={rowKeys(save, onCancel)}>
      <td />
      <TypedCells
        task={task}
        value={draft.value ?? read}
        onChange={(fields) => draft.type((old) => ({ ...old, ...fields }))}
        isDisabled={isSaving}
        isLocked={isLocked}
        {...{ [isLocked ? 'project' : 'client']: first }}
      />
      <td className="col-actions">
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
