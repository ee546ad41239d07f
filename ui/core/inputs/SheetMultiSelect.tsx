import { useCallback, useMemo } from 'react';
import type { MultiValue } from 'react-select';
import type { OptionItem } from '../types/optionItem';
import { findOption } from './optionLookup';
import { SelectBase } from './SelectBase';

export interface SheetMultiSelectProps<V extends string | number> {
  inputId?: string;
  options: OptionItem<V>[];
  values: V[];
  /** Called with the whole new list. */
  onChange: (values: V[]) => void;
  placeholder?: string;
  isDisabled?: boolean;
}

/** The compact searchable multi-select of sheet cells and column filters. */
export function SheetMultiSelect<V extends string | number>({
  inputId,
  options,
  values,
  onChange,
  placeholder = '',
  isDisabled,
}: SheetMultiSelectProps<V>) {
  const chosen = useMemo(
    // A value without a choice (a user who has left) keeps its place, else the next change would drop it.
    () =>
      values.map(
        (value) => findOption(options, value) ?? { value, label: options.length > 0 ? String(value) : '…' },
      ),
    [options, values],
  );
  const choose = useCallback(
    (list: MultiValue<OptionItem<V>>) => onChange(list.map((option) => option.value)),
    [onChange],
  );
  const taken = useMemo(() => new Set(values), [values]);
  const isTaken = useCallback((option: OptionItem<V>) => taken.has(option.value), [taken]);
  return (
    <SelectBase<OptionItem<V>, true>
      look="sheet"
      inputId={inputId}
      aria-label={placeholder || undefined}
      options={options}
      value={chosen}
      isOptionSelected={isTaken}
      onChange={choose}
      placeholder={placeholder}
      isDisabled={isDisabled}
      isMulti
      closeMenuOnSelect={false}
    />
  );
}
