import type { ActionMeta } from 'react-select';
import type { OptionItem } from '../types/optionItem';

/** The selected list after an action in a tag picker, or nothing when it stays as it is. */
export function changedTags<O extends OptionItem>(
  selected: readonly O[],
  action: ActionMeta<O>,
): O[] | undefined {
  if (action.action === 'select-option' && action.option) return withTag(selected, action.option);
  if ((action.action === 'remove-value' || action.action === 'pop-value') && action.removedValue) {
    const { value } = action.removedValue;
    return selected.filter((item) => item.value !== value);
  }
  return undefined;
}

export function withTag<O extends OptionItem>(selected: readonly O[], added: O): O[] | undefined {
  return selected.some(({ value }) => value === added.value) ? undefined : [...selected, added];
}
