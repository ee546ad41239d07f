/*
 * Puts a searchable select into a labelled form row and reports a choice as the caller's own
 * element of `data`, with all its fields, where `DropdownV2` hands on only value and label.
 */
import { useCallback, useId, type ReactNode } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import { DropdownV2 } from './DropdownV2';
import { FieldRow } from '@/core/controls/fields/FieldRow';

interface Props<O extends OptionItem> {
  data: O[];
  label?: string;
  /** Tells several rows of one form apart. */
  id?: string;
  selectedValue?: string | number | null;
  /** Called with the element of `data`. */
  onChange?: (item: O) => void;
  /** Buttons that belong to the field. */
  children?: ReactNode;
  disabled?: boolean;
}

export function DropDownFieldV2<O extends OptionItem>({
  data,
  label,
  id,
  selectedValue,
  onChange,
  children,
  disabled = false,
}: Props<O>) {
  // Ties label and select together when no `id` is given, so rows without one don't share an id.
  const ownId = useId();
  const choose = useCallback(
    ({ value }: { value?: string | number }) => {
      // Strict comparison; of two elements with the same value the first is reported.
      const item = data.find((one) => one.value === value);
      if (item) onChange?.(item);
    },
    [data, onChange],
  );
  return (
    <FieldRow label={label} htmlFor={id ?? ownId} extra={children}>
      <DropdownV2
        data={data}
        id={id ?? ownId}
        name={id}
        currentValue={selectedValue}
        onValueChange={choose}
        disabled={disabled}
      />
    </FieldRow>
  );
}
