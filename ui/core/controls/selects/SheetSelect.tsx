/*
 * Wraps SelectBase for callers that hold a bare value instead of an option. The value is looked up
 * among the options on the way in, and the chosen option is reduced to its value on the way out.
 */
import { useCallback, type Ref } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import { findOption } from './optionLookup';
import { SelectBase } from './SelectBase';

export interface SheetSelectHandle {
  focus(): void;
}

interface Props<V extends string | number> {
  inputId?: string;
  options: readonly OptionItem<V>[];
  /**
   * Matched by type as well: 1 does not find an option whose value is '1'.
   */
  value?: V | null;
  /** Called without a value when the choice is cleared. */
  onChange: (value: V | undefined) => void;
  placeholder?: string;
  isDisabled?: boolean;
  isInvalid?: boolean;
  ref?: Ref<SheetSelectHandle>;
}

/** The compact searchable select of sheet cells. */
export function SheetSelect<V extends string | number>({
  options,
  value,
  onChange,
  placeholder = '',
  ...select
}: Props<V>) {
  const choose = useCallback((option: OptionItem<V> | null) => onChange(option?.value), [onChange]);
  return (
    <SelectBase
      {...select}
      look="sheet"
      options={options}
      value={findOption(options, value)}
      onChange={choose}
      placeholder={placeholder}
      ariaLabel={placeholder || undefined}
      isClearable
    />
  );
}
