/*
 * Offers one searchable choice for a table cell, translating between the plain value its parent
 * holds and the option object the select works with. A value that matches no option is shown as
 * nothing chosen.
 */
import { useCallback, useImperativeHandle, useRef, type Ref } from 'react';
import type { SelectInstance } from 'react-select';
import type { OptionItem } from '../types/optionItem';
import { findOption } from './optionLookup';
import { SelectBase } from './SelectBase';

export interface SheetSelectHandle {
  focus(): void;
}

export interface SheetSelectProps<V extends string | number> {
  inputId?: string;
  options: OptionItem<V>[];
  value?: V | null;
  /** Called without a value when the choice is cleared. */
  onChange: (value: V | undefined) => void;
  placeholder?: string;
  isDisabled?: boolean;
  ref?: Ref<SheetSelectHandle>;
}

/** The compact searchable select of sheet cells. */
export function SheetSelect<V extends string | number>({
  inputId,
  options,
  value,
  onChange,
  placeholder = '',
  isDisabled,
  ref,
}: SheetSelectProps<V>) {
  const select = useRef<SelectInstance<OptionItem<V>> | null>(null);
  // Parents get only focus(), not the whole select. The ref is read at the time of the call, so
  // the handle can stay the same for the component's whole life.
  useImperativeHandle(ref, () => ({ focus: () => select.current?.focus() }), []);
  // The select reports a cleared choice as null, which becomes undefined here.
  const choose = useCallback((option: OptionItem<V> | null) => onChange(option?.value), [onChange]);
  return (
    <SelectBase
      look="sheet"
      selectRef={select}
      inputId={inputId}
      aria-label={placeholder || undefined}
      options={options}
      value={findOption(options, value) ?? null}
      onChange={choose}
      placeholder={placeholder}
      isDisabled={isDisabled}
      isClearable
    />
  );
}
