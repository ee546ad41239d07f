import { useCallback, useMemo } from 'react';
import type { OptionItem } from '@/core/types/optionItem';
import { findOption } from './optionLookup';
import { TagField } from './TagField';
import { useSelectMenu } from './useSelectMenu';

interface Props<V extends string | number> {
  inputId?: string;
  options: readonly OptionItem<V>[];
  values: readonly V[];
  /** Called with the whole new list. */
  onChange: (values: V[]) => void;
  placeholder?: string;
  isDisabled?: boolean;
  /** "field" in forms. */
  look?: 'field' | 'sheet';
  /** Said when there is nothing to choose. */
  emptyText?: string;
}

/** The compact searchable multi-select of sheet cells and column filters. */
export function SheetMultiSelect<V extends string | number>({
  inputId,
  options,
  values,
  onChange,
  placeholder,
  isDisabled,
  look = 'sheet',
  emptyText,
}: Props<V>) {
  const tags = useMemo(
    // A value without an option (a user who has left) keeps its place, else the next change would drop it.
    () =>
      values.map(
        (value) => findOption(options, value) ?? { value, label: options.length ? String(value) : '…' },
      ),
    [options, values],
  );
  const free = useMemo(() => {
    const taken = new Set(values);
    return taken.size > 0 ? options.filter(({ value }) => !taken.has(value)) : options;
  }, [options, values]);
  const add = useCallback(({ value }: OptionItem<V>) => onChange([...values, value]), [onChange, values]);
  const menu = useSelectMenu({ options: free, onChoose: add, staysOpen: true });
  return (
    <TagField
      menu={menu}
      look={look}
      emptyText={emptyText}
      inputId={inputId}
      tags={tags}
      onRemove={(tag) => onChange(values.filter((value) => value !== tag.value))}
      hint={placeholder}
      isDisabled={isDisabled}
    />
  );
}
