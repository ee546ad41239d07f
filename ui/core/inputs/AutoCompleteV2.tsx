/*
 * Lets the user search for tags and add or remove them, while the parent owns the chosen list. The
 * search text and the open state are held here and passed down to the select. Changes made in the
 * select go through changedTags; Enter on a closed list goes through withTag instead.
 */
import { useCallback, useMemo, useRef, useState, type KeyboardEvent } from 'react';
import type { ActionMeta, InputActionMeta, MultiValue } from 'react-select';
import type { OptionItem } from '../types/optionItem';
import { SelectBase } from './SelectBase';
import { changedTags, withTag } from './tagSelection';

export interface AutoCompleteV2Props<O extends OptionItem> {
  data: O[];
  selected: O[];
  id?: string;
  /** Without it the picker searches and lists but changes nothing. */
  onSelectedChange?: (list: O[]) => void;
  placeholder?: string;
}

/** A tag picker with search. */
export function AutoCompleteV2<O extends OptionItem>({
  data,
  selected,
  id,
  onSelectedChange,
  placeholder = 'Type and search',
}: AutoCompleteV2Props<O>) {
  const [search, setSearch] = useState('');
  const [open, setOpen] = useState(false);
  // A ref, not state, because onMenuOpen must see the new value at once, before another render.
  const removing = useRef(false);

  // Leaves out choices without a label, on which the search in onKeyDown would fail, and those
  // already chosen.
  const choices = useMemo(() => {
    const taken = new Set(selected.map(({ value }) => value));
    return data.filter(({ label, value }) => label && !taken.has(value));
  }, [data, selected]);

  const change = useCallback(
    (_: MultiValue<O>, action: ActionMeta<O>) => {
      // The focus returns to the text box after a removal, which must not open the list.
      removing.current = action.action === 'remove-value';
      // Lowers the flag once the current events are over, so that the next focus opens the list
      // again.
      if (removing.current) setTimeout(() => (removing.current = false));
      const list = changedTags(selected, action);
      if (list) onSelectedChange?.(list);
    },
    [selected, onSelectedChange],
  );

  const onInputChange = useCallback((text: string, { action }: InputActionMeta) => {
    // Closing the list keeps what was typed.
    if (action === 'input-change' || action === 'set-value') setSearch(text);
  }, []);

  // With the list closed the select has no highlighted choice to take, so Enter adds the first
  // choice containing the typed text: " ann" finds "Joanna". An Enter that only ends an input
  // method's composition is left alone.
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || open || event.nativeEvent.isComposing) return;
    const asked = search.trim().toLowerCase();
    const first = choices.find(({ label }) => label.toLowerCase().includes(asked));
    if (!first) return;
    event.preventDefault();
    setSearch('');
    const list = withTag(selected, first);
    if (list) onSelectedChange?.(list);
  };

  return (
    <SelectBase<O, true>
      isMulti
      inputId={id}
      aria-label={placeholder}
      options={choices}
      value={selected}
      onChange={change}
      inputValue={search}
      onInputChange={onInputChange}
      menuIsOpen={open}
      onMenuOpen={() => !removing.current && setOpen(true)}
      onMenuClose={() => setOpen(false)}
      onKeyDown={onKeyDown}
      openMenuOnFocus
      isClearable={false}
      tabSelectsValue={false}
      placeholder={placeholder}
    />
  );
}
