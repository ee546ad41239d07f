import type { ReactNode } from 'react';
import { DropdownV2 } from '@/core/widgets/DropdownV2';
import { FormField } from './FormField';

export interface Choice {
  /** Absent in the choice that stands for none. */
  value?: string | number;
  label: string;
}

interface Props {
  label: string;
  id: string;
  data: readonly Choice[];
  value?: number | null;
  /** Called with null for the choice that stands for none. */
  onChange: (value: number | null) => void;
  disabled?: boolean;
  extra?: ReactNode;
  anchor?: string;
}

/** Picks the id of one entry. */
export function SelectField({ label, id, data, value, onChange, disabled, extra, anchor }: Props) {
  return (
    <FormField label={label} htmlFor={id} extra={extra} anchor={anchor}>
      <DropdownV2
        id={id}
        name={id}
        data={data}
        currentValue={value}
        disabled={disabled}
        onValueChange={(choice) => onChange(choice.value === undefined ? null : Number(choice.value))}
      />
    </FormField>
  );
}
