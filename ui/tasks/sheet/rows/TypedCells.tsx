/*
 * Builds the cells of a row that is typed in, from the same `columns` as the rows for reading.
 * Whether a `task` is given tells the edited row from the new-task row and so sets the ids and the
 * tour anchors.
 */
import { useTranslation } from 'react-i18next';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import { cellsOf } from '@/core/sheet/columns/cellsOf';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';
import { columns } from '@/tasks/sheet/list/sheetColumns';
import type { TypedRow } from '@/tasks/sheet/list/cellEditors';
import { useRowChoices } from '@/tasks/sheet/list/useRowChoices';

interface Props extends Omit<TypedRow, 'idPrefix' | 'choices' | 'mayAdd' | 'statusList' | 't'> {
  /** Missing in the new-task row, whose cells the tour explains. */
  task?: TaskListEntry;
}

const typedColumns = columns.map(({ key, edit }) => ({
  key,
  // `tour` comes after the spread and wins over one from `edit.cell`. Without a task the key
  // `title` gives `tsheet-draft-title`.
  cell: (task: TaskListEntry | undefined, row: TypedRow) => ({
    ...edit.cell(task, row),
    tour: task ? undefined : `tsheet-draft-${key}`,
  }),
}));

/** The cells in which a task is typed. */
export function TypedCells({ task, ...row }: Props) {
  const { t } = useTranslation();
  const { statusList } = useTaskLookups();
  const choices = useRowChoices(task);
  const mayAdd = useMayAdd();
  // `TaskSheetDraftRow` finds its target date by the id `tsheet-draft-targetDate`, so the prefix
  // must change in both places.
  const idPrefix = task ? 'tsheet-edit' : 'tsheet-draft';
  return cellsOf(typedColumns, task, { ...row, idPrefix, choices, mayAdd, statusList, t });
}
