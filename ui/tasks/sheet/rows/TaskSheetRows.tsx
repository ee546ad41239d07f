/*
 * Turns the list of tasks into table rows through `SheetRows`. For each task it draws
 * `TaskSheetEditRow` when the current edit has that id, otherwise `TaskSheetRow`. What is the same
 * for all rows is gathered once, while highlight, selection and epoch are looked up by task id.
 * When an edit ends, an effect gives the focus back to the row that was left.
 */
import { memo, useEffect, useRef, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useStartOfToday } from '@/core/sheet/cells/useStartOfToday';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import type { SheetBand } from '@/core/sheet/table/sheetBands';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { useCanChangeStatus } from '@/tasks/lookups/useCanChangeStatus';
import { upToDate, type InlineEdit } from '../changes/useInlineEdit';
import { COLUMN_COUNT } from '@/tasks/sheet/list/sheetColumns';
import { FirstTaskRow } from './FirstTaskRow';
import { TaskSheetEditRow } from './TaskSheetEditRow';
import { TaskSheetRow, type TaskSheetRowProps } from './TaskSheetRow';

interface Props extends Pick<
  TaskSheetRowProps,
  'isSelectable' | 'onToggleSelect' | 'changeStatus' | 'openTask'
> {
  scroller: RefObject<HTMLElement | null>;
  choice: object;
  tasks: readonly TaskListEntry[];
  groups?: readonly SheetBand<TaskListEntry>[];
  selectedIds: ReadonlySet<number>;
  highlighted: ReadonlySet<number>;
  /**
   * By task id; a task without an entry counts as 0.
   */
  epochs: ReadonlyMap<number, number>;
  inlineEdit: InlineEdit;
  /** Given when the tasks could not be read. */
  onRetry?: () => unknown;
  /** Given while anything narrows the list. */
  onClear?: () => void;
  /** Given where tasks may be written. */
  onAddClient?: () => void;
}

const idOf = ({ id }: TaskListEntry) => id;

/** The tasks below the new-task row, one of them perhaps being edited. Typing in the search box leaves it as it is. */
export const TaskSheetRows = memo(function TaskSheetRows({
  scroller,
  choice,
  tasks,
  groups,
  selectedIds,
  highlighted,
  epochs,
  inlineEdit,
  onRetry,
  onClear,
  onAddClient,
  ...row
}: Props) {
  const { t, i18n } = useTranslation();
  const { clients, projects, users, statusList } = useTaskLookups();
  // This object is new on each render, but it is spread into the row's props, so `memo` compares
  // its members one by one. A member that changes identity each time would redraw all the rows.
  const common = {
    ...{ clients, projects, users, statusList, t },
    canChangeStatus: useCanChangeStatus(),
    language: i18n.language,
    today: useStartOfToday(),
  };
  const { edit, isSaving, startEdit, cancelEdit, saveEdit } = inlineEdit;

  // By keyboard the user goes on from the row that was edited.
  const editedId = useRef<number>(undefined);
  useEffect(() => {
    // Read before it is overwritten: when the edit of task 7 ends, `left` is 7 and `edit` is
    // empty, so row 7 gets the focus. Going straight from 7 to 9 leaves `edit` set, and nothing is
    // focused here.
    const left = editedId.current;
    // Stands before the early return, so that a run which moves no focus still remembers the task
    // for the next one.
    editedId.current = edit?.taskId;
    if (left === undefined || edit || document.activeElement !== document.body) return;
    // Both kinds of row carry `data-task`; by now the plain row stands there, and its first action
    // button is taken. If the row isn't drawn, nothing happens.
    scroller.current?.querySelector<HTMLElement>(`[data-task="${left}"] .sheet-actions button`)?.focus();
  }, [edit, scroller]);

  // The invitation to a first task appears only where tasks may be written and the list is neither
  // unread nor narrowed. In `EmptyRow` a failed read decides the text, even when a filter is set
  // too.
  return (
    <SheetRows
      choice={choice}
      rows={tasks}
      bands={groups}
      keyOf={idOf}
      scroller={scroller}
      columnCount={COLUMN_COUNT}
      keptKey={edit?.taskId}
      empty={
        onAddClient && !onRetry && !onClear ? (
          <FirstTaskRow onAddClient={onAddClient} />
        ) : (
          <EmptyRow
            columnCount={COLUMN_COUNT}
            text={t(onRetry ? 'tasks.loadErrorToast' : 'taskSheet.noTasks')}
            onRetry={onRetry}
            onClear={onClear}
          />
        )
      }
      renderRow={(task, _place, measure) =>
        edit?.taskId === task.id ? (
          <TaskSheetEditRow
            task={upToDate(task, edit)}
            isSaving={isSaving}
            onSave={saveEdit}
            onCancel={cancelEdit}
            measure={measure}
          />
        ) : (
          <TaskSheetRow
            {...row}
            {...common}
            task={task}
            statusEpoch={epochs.get(task.id) ?? 0}
            isHighlighted={highlighted.has(task.id)}
            isSelected={selectedIds.has(task.id)}
            onEdit={startEdit}
          />
        )
      }
    />
  );
});
