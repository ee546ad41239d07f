/*
 * Makes the six table cells of a row that is typed in, keyed by column. It holds no typed values:
 * each field shows its part of `value` and reports a change through `onChange`, and the caller
 * must pass the new `value` back before the field shows it. The lists come from `useRowChoices`
 * for the given task, and `missing` marks the one field that keeps the row from being saved.
 */
import type { ReactElement, Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { orAddFirst } from '@/core/controls/selects/addFirst';
import { DayInput } from '@/core/controls/fields/DayInput';
import { SheetMultiSelect } from '@/core/controls/selects/SheetMultiSelect';
import { SheetSelect, type SheetSelectHandle } from '@/core/controls/selects/SheetSelect';
import { TITLE_LENGTH } from '@/core/text/taskTitle';
import { useMayAdd } from '@/core/addFirst/useMayAdd';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import type { SheetEdit } from '@/tasks/sheet/list/rowStates';
import type { TaskColumnKey } from '@/tasks/sheet/list/sheetColumns';
import { useRowChoices } from '@/tasks/sheet/list/useRowChoices';
import type { MissingCell } from '@/tasks/sheet/list/missingCell';

interface TypedRow {
  /** Tells the fields of one row from those of another. */
  idPrefix: string;
  value: SheetEdit;
  /**
   * Gets only the field that changed, such as `{ clientId }`, so the caller has to merge it into
   * the rest.
   */
  onChange: (change: Partial<SheetEdit>) => void;
  /**
   * Reaches the three selects only. The title and the dates don't look at it.
   */
  isDisabled: boolean;
  /** Whoever is kept from changing the client, the people and the dates of a task sees them only. */
  isLocked?: boolean;
  /**
   * With `projectRef` this lets the owner of the row put the focus into a select.
   */
  clientRef?: Ref<SheetSelectHandle>;
  /** Offered in the selects while there is no client or project at all. */
  onAddClient?: () => void;
  onAddProject?: () => void;
  /** What the row can't be saved without. */
  missing?: MissingCell;
  projectRef?: Ref<SheetSelectHandle>;
  /** The tour explains the cells of the new-task row. */
  tour?: boolean;
  /** The task that is edited. */
  task?: TaskListEntry;
}

/** The cells in which a task is typed: client, project, title, assignees and the two dates. */
export function useTypedCells({
  idPrefix,
  value,
  onChange,
  isDisabled,
  isLocked = false,
  clientRef,
  onAddClient,
  onAddProject,
  missing,
  projectRef,
  tour = false,
  task,
}: TypedRow): Record<Exclude<TaskColumnKey, 'id' | 'status' | 'portals'>, ReactElement> {
  const { t } = useTranslation();
  const { clientChoices, projectChoices, userChoices } = useRowChoices(task);
  const mayAdd = useMayAdd();
  // With undefined React leaves the attribute out, so an edited row carries no anchors that the
  // tour could mistake for those of the new-task row.
  const anchor = (name: string) => (tour ? `tsheet-draft-${name}` : undefined);
  // The field's name serves as the end of the id, the key read from `value` and the key reported,
  // so the three can't drift apart. `|| undefined` drops `aria-invalid` altogether when the date
  // isn't the missing one.
  const dateCell = (field: 'startDate' | 'targetDate', label: string) => (
    <DayInput
      id={`${idPrefix}-${field}`}
      className="sheet-input"
      aria-label={label}
      aria-invalid={missing === field || undefined}
      disabled={isLocked}
      value={value[field]}
      onChange={(event) => onChange({ [field]: event.target.value })}
    />
  );
  // The entry for adding gets its label only if a handler was given and `mayAdd` allows it;
  // otherwise `orAddFirst` receives false. `isLocked` closes the client, the assignees and the
  // dates, while project and title stay open to a restricted user. The start date carries the one
  // anchor `dates`, and the target date has none of its own.
  return {
    client: (
      <td data-tour={anchor('client')}>
        <SheetSelect
          ref={clientRef}
          inputId={`${idPrefix}-client`}
          options={orAddFirst(
            clientChoices,
            Boolean(onAddClient) && mayAdd.client && t('taskSheet.addClient'),
            () => onAddClient?.(),
          )}
          value={value.clientId}
          onChange={(clientId) => onChange({ clientId })}
          placeholder={t('taskSheet.selectClient')}
          isInvalid={missing === 'clientId'}
          isDisabled={isDisabled || isLocked}
        />
      </td>
    ),
    project: (
      <td>
        <SheetSelect
          ref={projectRef}
          inputId={`${idPrefix}-project`}
          options={orAddFirst(
            projectChoices,
            Boolean(onAddProject) && mayAdd.project && t('taskSheet.addProject'),
            () => onAddProject?.(),
          )}
          value={value.projectId}
          onChange={(projectId) => onChange({ projectId })}
          placeholder={t('taskSheet.selectProject')}
          isInvalid={missing === 'projectId'}
          isDisabled={isDisabled}
        />
      </td>
    ),
    title: (
      <td data-tour={anchor('title')}>
        <input
          id={`${idPrefix}-title`}
          className="sheet-input"
          placeholder={t('taskSheet.titlePlaceholder')}
          aria-label={t('taskSheet.colTitle')}
          title={value.title}
          maxLength={TITLE_LENGTH}
          autoComplete="off"
          value={value.title}
          onChange={(event) => onChange({ title: event.target.value })}
        />
      </td>
    ),
    assignee: (
      <td data-tour={anchor('assignee')}>
        <label htmlFor={`${idPrefix}-assignees`} className="visually-hidden">
          {t('taskSheet.colAssignee')}
        </label>
        <SheetMultiSelect
          inputId={`${idPrefix}-assignees`}
          options={userChoices}
          values={value.assigneeIds}
          onChange={(assigneeIds) => onChange({ assigneeIds })}
          placeholder={t('taskSheet.selectAssignee')}
          isDisabled={isDisabled || isLocked}
        />
      </td>
    ),
    startDate: <td data-tour={anchor('dates')}>{dateCell('startDate', t('taskSheet.colStartDate'))}</td>,
    targetDate: <td>{dateCell('targetDate', t('taskSheet.colTargetDate'))}</td>,
  };
}
