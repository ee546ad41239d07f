/*
 * Renders a dropdown for one of the task's id fields and writes the picked value under `name`. A
 * choice of '5' is stored as the number 5, and one without a value as null, since
 * Number(undefined) would give NaN.
 */
import { memo, type ReactNode } from 'react';
import { useIsReadOnly } from '@/core/controls/fields/useIsReadOnly';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { SetTask } from '@/tasks/detail/copy/taskCopy';
import { FormField } from './FormField';

interface Choice {
  /** Absent in the choice that stands for none. */
  value?: string | number;
  label: string;
}

interface Props {
  label: string;
  id: string;
  name: 'projectId' | 'clientId' | 'status' | 'priorityId' | 'size' | 'invoiceStatusId';
  data: readonly Choice[];
  value?: number | null;
  setTask: SetTask;
  disabled?: boolean;
  extra?: ReactNode;
  anchor?: string;
}

/** Picks the id of one entry; the choice that stands for none stores null. */
export const SelectField = memo(function SelectField(props: Props) {
  const { label, id, name, data, value, setTask, disabled, extra, anchor } = props;
  // The row is marked hasButtons, which leaves its fieldset enabled in a read-only form. The
  // dropdown must therefore be disabled on its own.
  const isReadOnly = useIsReadOnly();
  return (
    <FormField label={label} htmlFor={id} extra={extra} anchor={anchor} hasButtons>
      <DropdownV2
        id={id}
        name={name}
        data={data}
        currentValue={value}
        disabled={disabled || isReadOnly}
        onValueChange={({ value: chosen }) =>
          setTask((old) => ({ ...old, [name]: chosen === undefined ? null : Number(chosen) }))
        }
      />
    </FormField>
  );
});
