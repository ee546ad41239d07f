/*
 * Draws one task as a table row with fields for a work note, hours, minutes and a day. Typing goes
 * straight to the shared typedTimes store, and the result comes back through the typed prop, so
 * the row keeps no state of its own. Opening, status changes and saving are left to the parent's
 * callbacks. The row is memoised, so callbacks and options that keep their identity spare it
 * needless drawing.
 */
import { memo, type ChangeEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { isolated } from '@/catalogue/isolated';
import { formatMinutesToHHMM } from '@/core/format/durations';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import { over } from '@/core/records/draft';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import type { OptionItem } from '@/core/types/optionItem';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import type { MeasureRow } from '@/core/sheet/table/SheetRows';
import { MoreIconButton } from './MoreIconButton';
import { noTimeOf, typedTimes, type TimeRow } from './typedTimes';

/**
 * The parent's part of the work. Each callback names its task, so one set of functions can serve
 * all rows instead of a new closure for each.
 */
export interface MyTaskActions {
  onOpen: (taskId: number) => void;
  onShowEntries: (taskId: number) => void;
  onStatusChange: (task: MyActiveTask, status: number) => void;
  onSave: (task: MyActiveTask) => void;
}

interface Props extends MyTaskActions {
  task: MyActiveTask;
  /**
   * Absent until something is typed for the task; the row then shows its starting values.
   */
  typed?: TimeRow;
  /**
   * True while this row's time is being sent; its note, time and day cannot be edited meanwhile.
   */
  isSending: boolean;
  statusOptions: OptionItem<number>[];
  /**
   * Governs the status dropdown alone; the time fields do not depend on it.
   */
  mayChangeStatus: boolean;
  /** Given to the row that is typed in, which grows with its note. */
  measure?: MeasureRow;
}

/**
 * The note is a textarea and the other fields are inputs, and one handler serves both.
 */
type Input = ChangeEvent<HTMLInputElement | HTMLTextAreaElement>;

/** One task and the time that is typed for it. */
export const MyTaskRow = memo(function MyTaskRow({
  task,
  typed,
  isSending,
  statusOptions,
  mayChangeStatus,
  measure,
  onOpen,
  onShowEntries,
  onStatusChange,
  onSave,
}: Props) {
  const { t } = useTranslation();
  // A task without completed minutes counts as zero, which also leaves out the button for its
  // entries.
  const { taskId, title, clientName, completedMinutes = 0 } = task;
  // The record is what the typed draft is based on. An untouched row gets a fresh one, which is
  // handed to the store with the first change.
  const record = typed?.record ?? noTimeOf(task);
  // Fields in the draft cover those of the record, so a row with only hours typed still shows the
  // record's day.
  const time = typed ? over(record, typed.draft) : record;
  // Ties the hidden label to its dropdown; the task id keeps it distinct from those of other rows.
  const statusId = `my-task-status-${taskId}`;
  /** Every row has the same fields: a screen reader says whose they are. */
  const ofTask = (label: string) => `${label}: ${title}`;
  // Makes the change handler for one field. An emptied field falls back to the record's value:
  // clearing the day brings back the record's day instead of storing an empty one. The record goes
  // along with each change, so the store has the base the draft belongs to.
  const type =
    (field: 'workNote' | 'hours' | 'minutes' | 'day') =>
    ({ target }: Input) =>
      typedTimes.type(taskId, record, { [field]: target.value || record[field] });

  // The row locks in two ways while it is sent: note, hours and minutes become read-only, and the
  // date field loses its handler. A status is passed on only if it is neither empty nor zero. The
  // note's placeholder is the description of the task's first time entry, if there is one; it is
  // only a hint and is not saved as the note.
  return (
    <tr
      ref={measure}
      className={`my-task-row ${isSending ? 'is-sending' : ''}`}
      aria-busy={isSending}
      data-task={taskId}
    >
      <td className="my-task-name">
        <button
          type="button"
          className="clamped"
          title={t('records.taskDetailsTitle')}
          onClick={() => onOpen(taskId)}
        >
          {`${taskId} | ${isolated(title)}`}
        </button>
        <small title={clientName}>{clientName}</small>
      </td>
      <td className="my-task-status">
        <label className="visually-hidden" htmlFor={statusId}>
          {ofTask(t('myTaskTimesheet.status'))}
        </label>
        <DropdownV2
          id={statusId}
          data={statusOptions}
          currentValue={task.status}
          disabled={!mayChangeStatus}
          onValueChange={({ value }) => value && onStatusChange(task, value)}
        />
      </td>
      <td className="my-task-completed">
        {formatMinutesToHHMM(completedMinutes)}
        {completedMinutes > 0 && (
          <MoreIconButton title={ofTask(t('records.viewTimesheets'))} onClick={() => onShowEntries(taskId)} />
        )}
      </td>
      <td className="my-task-note">
        <textarea
          className="form-control"
          rows={2}
          placeholder={task.timeSheet?.[0]?.description || t('myTaskTimesheet.workNotes')}
          aria-label={ofTask(t('myTaskTimesheet.workNote'))}
          value={time.workNote}
          readOnly={isSending}
          onChange={type('workNote')}
        />
      </td>
      <td className="my-task-time">
        <InputV2
          type="number"
          min={0}
          max={23}
          placeHolder="HH"
          aria-label={ofTask(t('spoken.hours'))}
          value={time.hours}
          readOnly={isSending}
          onChange={type('hours')}
        />
        <span>:</span>
        <InputV2
          type="number"
          min={0}
          max={59}
          placeHolder="MM"
          aria-label={ofTask(t('spoken.minutes'))}
          value={time.minutes}
          readOnly={isSending}
          onChange={type('minutes')}
        />
      </td>
      <td className="my-task-date">
        <DateInputV2
          widthClass="120px"
          ariaLabel={ofTask(t('myTaskTimesheet.date'))}
          value={time.day}
          onChange={isSending ? undefined : type('day')}
        />
      </td>
      <td className="my-task-save">
        <SaveIconButton title={ofTask(t('common.save'))} onClick={() => onSave(task)} />
      </td>
    </tr>
  );
});
