/*
 * Shows the billing status of a task and, where the caller allows it, the amount paid in advance.
 * Both are controlled by the task passed in and change it through setTask. The status goes through
 * SelectField under its field name, while the advance needs its own handler to turn text into a
 * number or into nothing.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { lookups } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DefaultSelect } from '@/core/tables/taskBoardTables';
import type { Task } from '@/core/types/task';
import { InputV2 } from '@/core/controls/fields/InputV2';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';
import { SelectField } from './SelectField';

interface Props {
  task: Task;
  setTask: SetTask;
  /** An advance is entered only while the task is created. */
  hasAdvance: boolean;
}

export function BillingFields({ task, setTask, hasAdvance }: Props) {
  const { t } = useTranslation();
  const { list: statuses } = useLookup(lookups.invoiceStatuses);
  // The default entry comes first, also while the statuses are not there yet. The array stays the
  // same until they change.
  const choices = useMemo(() => [DefaultSelect, ...asOptions(statuses)], [statuses]);
  // The old amount is taken out first, so an emptied input leaves a task without the property.
  // Number('') would have made it 0, which is not the same as no advance; a typed "12.5" is stored
  // as 12.5.
  const putAdvance = (typed: string) =>
    setTask(({ advanceAmount: _old, ...task }) =>
      typed === '' ? task : { ...task, advanceAmount: Number(typed) },
    );
  return (
    <section className="task-form-section">
      <h2>{t('taskForm.billing')}</h2>
      <SelectField
        label={t('taskForm.billingStatus')}
        id="task-form-billing-status"
        name="invoiceStatusId"
        data={choices}
        value={task.invoiceStatusId}
        setTask={setTask}
      />
      {hasAdvance && (
        <FormField label={t('taskForm.advanceAmount')} htmlFor="task-form-advance">
          <InputV2
            id="task-form-advance"
            type="number"
            min={0}
            step="any"
            placeHolder="0.00"
            value={task.advanceAmount ?? ''}
            onChange={({ target: { value } }) => putAdvance(value)}
          />
        </FormField>
      )}
    </section>
  );
}
