/*
 * Lets the user pick several tags from a list that typing does not narrow. The parent owns the
 * chosen tags, and only the open state lives here. A pick or removal closes the list and goes
 * through changedTags, whose result is handed to the parent unless nothing changed.
 */
import { useCallback, useState, type MouseEvent } from 'react';
import { components, type ActionMeta, type InputProps, type MultiValue } from 'react-select';
import type { OptionItem } from '../types/optionItem';
import { SelectBase } from './SelectBase';
import { changedTags } from './tagSelection';

export interface AutoCompleteProps<O extends OptionItem> {
  data: O[];
  selected: O[];
  id?: string;
  onSelectedChange?: (list: O[]) => void;
}

/** A tag picker that always lists every choice. */
export function AutoComplete<O extends OptionItem>({
  data,
  selected,
  id,
  onSelectedChange,
}: AutoCompleteProps<O>) {
  const [open, setOpen] = useState(false);
  const change = useCallback(
    (_: MultiValue<O>, action: ActionMeta<O>) => {
      setOpen(false);
      const list = changedTags(selected, action);
      if (list) onSelectedChange?.(list);
    },
    [selected, onSelectedChange],
  );
  // Runs in the capture phase, before the select sees the press: a press in the text box of an
  // open list closes it and goes no further.
  const closeByClick = (event: MouseEvent) => {
    if (!open || !(event.target instanceof HTMLInputElement)) return;
    event.stopPropagation();
    setOpen(false);
  };
  return (
    <div className="tag-picker" onMouseDownCapture={closeByClick}>
      <SelectBase<O, true>
        isMulti
        inputId={id}
        aria-label={HINT}
        options={data}
        value={selected}
        onChange={change}
        menuIsOpen={open}
        onMenuOpen={() => setOpen(true)}
        onMenuClose={() => setOpen(false)}
        filterOption={null}
        hideSelectedOptions={false}
        tabSelectsValue={false}
        placeholder=""
        components={parts as object}
      />
    </div>
  );
}

const HINT = 'Type and search';

const HintedInput = (props: InputProps) => <components.Input {...props} placeholder={HINT} />;
/**
 * Built once outside the component: an input component created anew on each render would be
 * remounted and lose the focus.
 */
const parts = { Input: HintedInput };
