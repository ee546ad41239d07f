/*
 * Fills the billing table by giving SheetRows the tasks, their bands and a way to draw a row. What
 * belongs to single tasks, such as drafts, running saves, highlights and status resets, comes in
 * as maps and sets by task id and is looked up when a row is drawn. The right to save is asked for
 * once here and handed to the rows.
 */
import { type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccess } from '@/core/access/useAccess';
import { EmptyRow } from '@/core/sheet/table/EmptyRow';
import type { SheetBand } from '@/core/sheet/table/sheetBands';
import { SheetRows } from '@/core/sheet/table/SheetRows';
import type { TypedRow } from '@/core/records/rowDrafts';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { COLUMN_COUNT, type BillingLists } from './billingColumns';
import type { RowAmounts } from '../changes/checkAmounts';
import { saveCheck } from './rowAccess';
import { TaskBillingRow, type RowActions } from './TaskBillingRow';

interface Props {
  scroller: RefObject<HTMLElement | null>;
  choice: object;
  tasks: readonly TaskListEntry[];
  /** By id, as they are stored now. */
  newest: ReadonlyMap<number, TaskListEntry>;
  bands?: readonly SheetBand<TaskListEntry>[];
  typed: ReadonlyMap<number, TypedRow<RowAmounts>>;
  saving: ReadonlySet<number>;
  highlighted: ReadonlySet<number>;
  /**
   * By task id; a task that isn't listed counts as 0.
   */
  statusResets: ReadonlyMap<number, number>;
  lists: BillingLists;
  actions: RowActions;
  /** Given when the tasks could not be read. */
  onRetry?: () => unknown;
  /** There are finished tasks, but none to be charged. */
  hasOnlyUnbillable: boolean;
  /** Given while anything narrows the list. */
  onClear?: () => void;
}

/**
 * Stands outside the component so that SheetRows gets the same function at each render.
 */
const idOf = ({ id }: TaskListEntry) => id;

export function TaskBillingRows(props: Props) {
  const { typed, saving, highlighted, statusResets, onRetry } = props;
  const { t, i18n } = useTranslation();
  // Without an access object nobody may save, and the amount inputs are read-only.
  const maySave = useAccess()?.can(saveCheck) ?? false;
  // Order and bands follow tasks, but a row is drawn from its entry in newest, so a stored change
  // shows even where tasks still holds the older one. The empty row gives the load error when
  // onRetry is there, and otherwise tells unbillable tasks from no tasks.
  return (
    <SheetRows
      scroller={props.scroller}
      choice={props.choice}
      rows={props.tasks}
      bands={props.bands}
      keyOf={idOf}
      columnCount={COLUMN_COUNT}
      empty={
        <EmptyRow
          columnCount={COLUMN_COUNT}
          text={
            onRetry
              ? t('tasks.loadErrorToast')
              : t(props.hasOnlyUnbillable ? 'taskBilling.noBillableTasks' : 'taskBilling.noTasks')
          }
          onRetry={onRetry}
          onClear={props.onClear}
        />
      }
      renderRow={(task) => (
        <TaskBillingRow
          {...props.lists}
          {...props.actions}
          task={props.newest.get(task.id) ?? task}
          typed={typed.get(task.id)}
          isSaving={saving.has(task.id)}
          isHighlighted={highlighted.has(task.id)}
          statusReset={statusResets.get(task.id) ?? 0}
          maySave={maySave}
          t={t}
          language={i18n.language}
        />
      )}
    />
  );
}
