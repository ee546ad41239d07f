import type { TFunction } from 'i18next';
import type { Ref } from 'react';
import type { TextKey } from '@/catalogue/textKey';
import type { useMayAdd } from '@/core/addFirst/useMayAdd';
import { DayInput } from '@/core/controls/fields/DayInput';
import { orAddFirst } from '@/core/controls/selects/addFirst';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { SheetSelect, type SheetSelectHandle } from '@/core/controls/selects/SheetSelect';
import { toInputDate } from '@/core/sheet/cells/dueDates';
import type { Cell } from '@/core/sheet/columns/sheetColumn';
import type { Task } from '@/core/types/task';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { TaskStatus } from '@/core/types/taskStatus';
import type { MissingCell } from './missingCell';
import type { useRowChoices } from './useRowChoices';

/** What is typed in a row: fields of its task. Dates are "YYYY-MM-DD", empty when cleared. */
export interface SheetEdit extends Partial<Task> {
  clientId?: number;
  projectId?: number;
  title: string;
  assigneeIds: number[];
  startDate: string;
  targetDate: string;
}

/** What the cells of a typed row are drawn with. */
export interface TypedRow {
  value: SheetEdit;
  onChange: (change: Partial<SheetEdit>) => void;
  isDisabled: boolean;
  /** Another one once the row was given up: what is no date goes with it. */
  form?: number;
  /** Whoever is kept from changing the client, the people and the dates of a task sees them only. */
  isLocked?: boolean;
  client?: Ref<SheetSelectHandle>;
  project?: Ref<SheetSelectHandle>;
  /** Offered in the selects while there is no client or project at all. */
  onAddClient?: () => void;
  onAddProject?: () => void;
  /** What the row can't be saved without. */
  missing?: MissingCell;
  /** Tells the fields of one row from those of another. */
  idPrefix: string;
  choices: ReturnType<typeof useRowChoices>;
  mayAdd: ReturnType<typeof useMayAdd>;
  statusList: readonly TaskStatus[];
  t: TFunction;
}

/** The fields that a whole task and its entry in a list hold alike. */
export type ListedFields = Partial<
  Pick<Task, Exclude<keyof Task & keyof TaskListEntry, 'status' | 'parentTaskId'>>
>;

/** A column in a row that is typed in. A new row has no task yet. */
export interface TypedCell {
  cell: (task: TaskListEntry | undefined, row: TypedRow) => Cell;
  /** What is typed there, and how a task holds it; without them the cell only shows something. */
  field?: keyof SheetEdit;
  read?: (task: ListedFields) => unknown;
}

/** The fields of a task that hold a text. */
type TextField = {
  [Field in keyof ListedFields]-?: NonNullable<Task[Field]> extends string ? Field : never;
}[keyof ListedFields];

export const textInput = (
  field: TextField,
  label: TextKey,
  { placeholder, maxLength }: { placeholder?: TextKey; maxLength?: number } = {},
): TypedCell => ({
  field,
  read: (task) => task[field] ?? '',
  cell: (_, { idPrefix, value, onChange, t }) => ({
    children: (
      <input
        id={`${idPrefix}-${field}`}
        className="sheet-input"
        placeholder={placeholder && t(placeholder)}
        aria-label={t(label)}
        title={value[field] ?? ''}
        maxLength={maxLength}
        autoComplete="off"
        value={value[field] ?? ''}
        onChange={(event) => onChange({ [field]: event.target.value })}
      />
    ),
  }),
});

export const dayInput = (field: 'startDate' | 'targetDate', label: TextKey): TypedCell => ({
  field,
  read: (task) => toInputDate(task[field]),
  cell: (_, { idPrefix, value, onChange, form, missing, isLocked, t }) => ({
    children: (
      <DayInput
        key={form}
        id={`${idPrefix}-${field}`}
        className="sheet-input"
        aria-label={t(label)}
        aria-invalid={missing === field || undefined}
        disabled={isLocked}
        value={value[field]}
        onChange={(event) => onChange({ [field]: event.target.value })}
      />
    ),
  }),
});

export const clientSelect: TypedCell = {
  field: 'clientId',
  read: ({ clientId }) => clientId ?? undefined,
  cell: (_, { idPrefix, value, onChange, choices, mayAdd, onAddClient, t, ...row }) => ({
    children: (
      <SheetSelect
        ref={row.client}
        inputId={`${idPrefix}-client`}
        options={orAddFirst(
          choices.clientChoices,
          Boolean(onAddClient) && mayAdd.client && t('taskSheet.addClient'),
          () => onAddClient?.(),
        )}
        value={value.clientId}
        onChange={(clientId) => onChange({ clientId })}
        placeholder={t('taskSheet.selectClient')}
        isInvalid={row.missing === 'clientId'}
        isDisabled={row.isDisabled || row.isLocked}
      />
    ),
  }),
};

export const projectSelect: TypedCell = {
  field: 'projectId',
  read: ({ projectId }) => projectId ?? undefined,
  cell: (_, { idPrefix, value, onChange, choices, mayAdd, onAddProject, t, ...row }) => ({
    children: (
      <SheetSelect
        ref={row.project}
        inputId={`${idPrefix}-project`}
        options={orAddFirst(
          choices.projectChoices,
          Boolean(onAddProject) && mayAdd.project && t('taskSheet.addProject'),
          () => onAddProject?.(),
        )}
        value={value.projectId}
        onChange={(projectId) => onChange({ projectId })}
        placeholder={t('taskSheet.selectProject')}
        isInvalid={row.missing === 'projectId'}
        isDisabled={row.isDisabled}
      />
    ),
  }),
};

export const assigneeSelect: TypedCell = {
  field: 'assigneeIds',
  read: ({ taskAssignees }) =>
    (taskAssignees ?? []).map(({ assigneeId }) => Number(assigneeId)).filter((id) => !Number.isNaN(id)),
  cell: (_, { idPrefix, value, onChange, choices, isDisabled, isLocked, t }) => ({
    children: (
      <>
        <label htmlFor={`${idPrefix}-assignees`} className="visually-hidden">
          {t('taskSheet.colAssignee')}
        </label>
        <SheetMultiSelect
          inputId={`${idPrefix}-assignees`}
          options={choices.userChoices}
          values={value.assigneeIds}
          onChange={(assigneeIds) => onChange({ assigneeIds })}
          placeholder={t('taskSheet.selectAssignee')}
          isDisabled={isDisabled || isLocked}
        />
      </>
    ),
  }),
};
