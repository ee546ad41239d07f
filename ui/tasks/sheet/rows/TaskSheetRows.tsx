import { useCallback, useEffect, useRef, useState, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { upToDate, type InlineEdit } from '../changes/useInlineEdit';
import type { TaskGroup } from '../list/groupTasks';
import { EmptyRow } from './EmptyRow';
import { SheetBody } from './SheetBody';
import { TaskSheetEditRow } from './TaskSheetEditRow';
import { TaskSheetRow, type TaskSheetRowProps } from './TaskSheetRow';

interface Props extends Pick<
  TaskSheetRowProps,
  'isSelectable' | 'onToggleSelect' | 'onStatusChange' | 'onOpenTask'
> {
  scroller: RefObject<HTMLElement | null>;
  choice: object;
  tasks: readonly TaskListEntry[];
  groups?: readonly TaskGroup[];
  selectedIds: ReadonlySet<number>;
  highlighted: ReadonlySet<number>;
  epochs: ReadonlyMap<number, number>;
  inlineEdit: InlineEdit;
  /** Given when the tasks could not be read. */
  onRetry?: () => unknown;
}

/** The tasks below the new-task row, one of them perhaps being edited. */
export function TaskSheetRows({
  scroller,
  choice,
  tasks,
  groups,
  selectedIds,
  highlighted,
  epochs,
  inlineEdit,
  onRetry,
  ...row
}: Props) {
  const { t, i18n } = useTranslation();
  const texts = {
    language: i18n.language,
    editLabel: t('taskSheet.editRow'),
    openLabel: t('taskSheet.openTask'),
  };
  const [collapsed, setCollapsed] = useState<ReadonlySet<string>>(new Set());
  const { edit, isBusy, startEdit, cancelEdit, saveEdit } = inlineEdit;

  const toggleGroup = useCallback(
    (key: string) =>
      setCollapsed((old) => {
        const next = new Set(old);
        if (!next.delete(key)) next.add(key);
        return next;
      }),
    [],
  );

  // By keyboard the user goes on from the row that was edited.
  const editedId = useRef<number>(undefined);
  useEffect(() => {
    const left = editedId.current;
    editedId.current = edit?.taskId;
    if (left === undefined || edit || document.activeElement !== document.body) return;
    scroller.current?.querySelector<HTMLElement>(`[data-task="${left}"] .task-sheet-actions button`)?.focus();
  }, [edit, scroller]);

  if (tasks.length === 0) return <EmptyRow onRetry={onRetry} />;
  return (
    <SheetBody
      choice={choice}
      tasks={tasks}
      groups={groups}
      collapsed={collapsed}
      onToggleGroup={toggleGroup}
      scroller={scroller}
      keptTaskId={edit?.taskId}
      renderTask={(task, measure) =>
        edit?.taskId === task.id ? (
          <TaskSheetEditRow
            task={upToDate(task, edit)}
            isSaving={isBusy}
            onSave={saveEdit}
            onCancel={cancelEdit}
            typed={edit.typed}
            measure={measure}
          />
        ) : (
          <TaskSheetRow
            {...row}
            {...texts}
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
}
