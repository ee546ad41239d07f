/*
 * Adapts SearchSelect to a simpler contract: the list may be missing, and the change handler gets
 * a plain value and label together with the name of the field. Searching, keys and the open list
 * are left to SearchSelect.
 */
import { useCallback, useMemo, type FocusEvent } from 'react';
import type { Choice } from './choices';
import { SearchSelect } from './SearchSelect';
import './DropdownV2.css';

interface Props<V> {
  data: readonly Choice<V>[] | null | undefined;
  currentValue?: string | number | null;
  id?: string;
  name?: string;
  onValueChange?: (option: { value: V; label: string }, name: string | undefined) => void;
  /** Called when the keyboard leaves the select. */
  onMouseLeave?: (event: FocusEvent<HTMLInputElement>) => void;
  additionalClass?: string;
  disabled?: boolean;
}

/** The searchable single select of forms and filters; a choice can be changed but not cleared. */
export function DropdownV2<V>({
  data,
  currentValue,
  id = 'dd-v2',
  name,
  onValueChange,
  onMouseLeave,
  additionalClass = '',
  disabled = false,
}: Props<V>) {
  // Memoised so that a missing list stays the same empty array between renders; findChoice keeps
  // one index per array and would otherwise build a new one.
  const options = useMemo(() => data ?? [], [data]);
  const choose = useCallback(
    (option: Choice<V> | undefined) => {
      // SearchSelect reports a cleared choice as undefined, and that must not reach the handler.
      if (option) onValueChange?.({ value: option.value as V, label: option.label }, name);
    },
    [onValueChange, name],
  );
  return (
    <SearchSelect
      options={options}
      value={currentValue}
      onChange={choose}
      inputId={id}
      name={name ?? 'dd-v2'}
      disabled={disabled}
      className={`dropdown-v2 ${additionalClass}`}
      onBlur={onMouseLeave}
    />
  );
}
