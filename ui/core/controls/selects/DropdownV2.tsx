import { useCallback, type FocusEventHandler } from 'react';
import { findOptionByText } from './optionLookup';
import { SelectBase } from './SelectBase';

/** The first choice of a list may stand for "none" and carry no value. */
interface Choice<V> {
  value?: V;
  label: string;
}

interface Props<V> {
  data: readonly Choice<V>[] | null | undefined;
  currentValue?: string | number | null;
  id?: string;
  name?: string;
  onValueChange?: (option: { value: V; label: string }, name: string | undefined) => void;
  /** Called when the keyboard leaves the select. */
  onMouseLeave?: FocusEventHandler<HTMLInputElement>;
  additionalClass?: string;
  disabled?: boolean;
  /** The name of a select without a label. */
  ariaLabel?: string;
}

/** The searchable single select of forms and filters; a choice can be changed but not cleared. */
export function DropdownV2<V extends string | number | null | undefined>({
  data,
  currentValue,
  id = 'dd-v2',
  name,
  onValueChange,
  onMouseLeave,
  additionalClass,
  disabled = false,
  ariaLabel,
}: Props<V>) {
  const options = data ?? none;
  const choose = useCallback(
    (option: Choice<V> | null) => {
      if (option) onValueChange?.({ value: option.value as V, label: option.label }, name);
    },
    [onValueChange, name],
  );
  return (
    <SelectBase<Choice<V>>
      options={options}
      value={findOptionByText(options, currentValue) ?? findNone(options, currentValue) ?? null}
      onChange={choose}
      inputId={id}
      name={name ?? 'dd-v2'}
      placeholder="Select One"
      className={additionalClass}
      isDisabled={disabled}
      ariaLabel={ariaLabel}
      onBlur={onMouseLeave}
    />
  );
}

const none: never[] = [];

/** Filters keep "nothing chosen" as an empty text, as 0 or as a missing value; lists offer it as one of them. */
const findNone = <V,>(options: readonly Choice<V>[], value: string | number | null | undefined) =>
  value ? undefined : options.find((option) => !option.value);
