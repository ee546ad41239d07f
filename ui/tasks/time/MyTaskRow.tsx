import { memo, useRef, useState, type ChangeEvent, type WheelEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { formatMinutesToHHMM } from '@/core/format/durations';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { SaveIconButton } from '@/core/controls/buttons/SaveIconButton';
import type { MyActiveTask } from '@/core/types/myActiveTask';
import type { OptionItem } from '@/core/types/optionItem';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { useIsNear } from '@/core/hooks/useIsNear';
import { MoreIconButton } from './MoreIconButton';
import { dayOfTask, typeTime, type TypedTime } from './typedTimes';

interface MyTaskActions {
  onOpen: (taskId: number) => void;
  onShowEntries: (taskId: number) => void;
  onStatusChange: (taskId: number, status: number) => void;
  onSave: (task: MyActiveTask) => void;
}

interface Props extends MyTaskActions {
  task: MyActiveTask;
  isDrawnAtFirst: boolean;
  typed?: TypedTime;
  statusOptions: OptionItem<number>[];
}

type Input = ChangeEvent<HTMLInputElement | HTMLTextAreaElement>;

// Scrolling past a focused number input would change the typed time.
const leave = (event: WheelEvent<HTMLInputElement>) => event.currentTarget.blur();

/** One task; what can be typed for it comes once the row is near the window, and then stays. */
export const MyTaskRow = memo(function MyTaskRow({ isDrawnAtFirst, ...props }: Props) {
  const { taskId, title, clientName } = props.task;
  const isSending = props.typed?.isSending ?? false;
  const row = useRef<HTMLTableRowElement>(null);
  const { isNear } = useIsNear(row, isDrawnAtFirst);
  const [isDrawn, setDrawn] = useState(isNear);
  if (isNear && !isDrawn) setDrawn(true);

  return (
    <tr ref={row} className={`my-task-row ${isSending ? 'is-sending' : ''}`} aria-busy={isSending}>
      <td className="my-task-name">
        <button type="button" title="Click to view task details" onClick={() => props.onOpen(taskId)}>
          {`${taskId} | ${title}`}
        </button>
        <small>{clientName}</small>
      </td>
      {isDrawn && <TimeCells {...props} />}
    </tr>
  );
});

function TimeCells({
  task,
  typed,
  statusOptions,
  onShowEntries,
  onStatusChange,
  onSave,
}: Omit<Props, 'isDrawnAtFirst'>) {
  const { t } = useTranslation();
  const { taskId, completedMinutes = 0 } = task;
  const isSending = typed?.isSending ?? false;
  const statusId = `my-task-status-${taskId}`;
  const type =
    (field: 'workNote' | 'hours' | 'minutes' | 'selectedDate') =>
    ({ target }: Input) =>
      typeTime(task, { [field]: target.value });

  return (
    <>
      <td className="my-task-status">
        <label className="visually-hidden" htmlFor={statusId}>
          {t('myTaskTimesheet.status')}
        </label>
        <DropdownV2
          id={statusId}
          data={statusOptions}
          currentValue={task.status}
          onValueChange={({ value }) => value && onStatusChange(taskId, value)}
        />
      </td>
      <td className="my-task-completed">
        {formatMinutesToHHMM(completedMinutes)}
        {completedMinutes > 0 && (
          <MoreIconButton title="View existing timesheets" onClick={() => onShowEntries(taskId)} />
        )}
      </td>
      <td className="my-task-note">
        <textarea
          className={`form-control ${typed?.workNote ? '' : 'is-former'}`}
          rows={2}
          placeholder={t('myTaskTimesheet.workNotes')}
          aria-label={t('myTaskTimesheet.workNote')}
          value={typed?.workNote || task.timeSheet?.[0]?.description || ''}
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
          aria-label="Hours"
          value={typed?.hours ?? ''}
          readOnly={isSending}
          onWheel={leave}
          onChange={type('hours')}
        />
        <span>:</span>
        <InputV2
          type="number"
          min={0}
          max={59}
          placeHolder="MM"
          aria-label="Minutes"
          value={typed?.minutes ?? ''}
          readOnly={isSending}
          onWheel={leave}
          onChange={type('minutes')}
        />
      </td>
      <td className="my-task-date">
        <DateInputV2
          widthClass="120px"
          ariaLabel={t('myTaskTimesheet.date')}
          value={typed?.selectedDate || typed?.shownDay || dayOfTask(task)}
          onChange={isSending ? undefined : type('selectedDate')}
        />
      </td>
      <td className="my-task-save">
        <SaveIconButton onClick={() => onSave(task)} />
      </td>
    </>
  );
}
