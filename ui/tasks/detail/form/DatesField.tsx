/*
 * Renders a start and a target date input side by side in one form row and writes the chosen day
 * into the task through setTask. Both inputs come from one local function and differ in the task
 * field they write. A locked row gets no change handler on top of its disabled fieldset.
 */
import { memo } from 'react';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';

interface Props {
  label: string;
  id: string;
  startDate?: string | null;
  targetDate?: string | null;
  setTask: SetTask;
  isRequired?: boolean;
  isLocked?: boolean;
  fault?: string;
}

/** When the work begins and when it is due. */
export const DatesField = memo(function DatesField(props: Props) {
  const { label, id, startDate, targetDate, setTask, isRequired, isLocked, fault } = props;
  // An id of 'task-form-dates' gives 'task-form-dates-targetDate', the id TaskForm looks up to
  // focus a faulty date.
  const input = (name: 'startDate' | 'targetDate', ariaLabel: string, day?: string | null) => (
    <DateInputV2
      id={`${id}-${name}`}
      name={name}
      ariaLabel={ariaLabel}
      widthClass="100"
      value={day}
      onChange={
        isLocked
          ? undefined
          : (event) => {
              // Taken from the event first, so the updater holds a plain string whenever it runs.
              const chosen = event.target.value;
              setTask((old) => ({ ...old, [name]: chosen }));
            }
      }
    />
  );
  return (
    <FormField
      label={
        <>
          {label}
          {isRequired && <span className="required-mark"> *</span>}
        </>
      }
      htmlFor={`${id}-startDate`}
      anchor={id}
      isLocked={isLocked}
      fault={fault}
    >
      <div className="task-form-dates">
        {input('startDate', 'Start date', startDate)}
        {input('targetDate', 'Target date', targetDate)}
      </div>
    </FormField>
  );
});
