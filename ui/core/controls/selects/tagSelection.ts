import type { OptionItem } from '@/core/types/optionItem';

/** The list with a tag at its end; nothing when it already holds it. */
export function withTag<O extends OptionItem>(selected: readonly O[], added: O): O[] | undefined {
  return selected.some(({ value }) => value === added.value) ? undefined : [...selected, added];
}

export function withoutTag<O extends OptionItem>(selected: readonly O[], removed: O): O[] {
  return selected.filter(({ value }) => value !== removed.value);
}
