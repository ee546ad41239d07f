/*
 * Joins a tag field to a searching menu that offers only what isn't chosen yet. The caller owns
 * the tags; each addition or removal hands over a new list, and the options are worked out again
 * when `selected` comes back changed.
 */
import { useMemo, type KeyboardEvent } from 'react';
import { useTranslation } from 'react-i18next';
import type { OptionItem } from '@/core/types/optionItem';
import { TagField } from './TagField';
import { withoutTag, withTag } from './tagSelection';
import { searchOptions, useSelectMenu } from './useSelectMenu';

interface Props<O extends OptionItem> {
  data: readonly O[];
  selected: readonly O[];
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
  placeholder,
}: Props<O>) {
  const { t } = useTranslation();
  const options = useMemo(() => {
    // Compared by value, not by object: with 2 selected of 1, 2 and 3, the menu offers 1 and 3.
    // Options with an empty label are dropped too.
    const taken = new Set(selected.map(({ value }) => value));
    return data.filter(({ label, value }) => label && !taken.has(value));
  }, [data, selected]);
  const add = (option: O) => {
    const list = withTag(selected, option);
    if (list) onSelectedChange?.(list);
  };
  const menu = useSelectMenu({ options, onChoose: add, keepsSearch: true });

  // Enter with the list closed takes the first match of the search. Enter that ends an input
  // method's composition is left alone, and without a match the key keeps its default action.
  const takeWhenClosed = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || menu.isOpen || event.nativeEvent.isComposing) return;
    const [first] = searchOptions(options, menu.search);
    if (!first) return;
    event.preventDefault();
    menu.choose(first);
  };

  return (
    <TagField
      menu={menu}
      inputId={id}
      tags={selected}
      onRemove={(tag) => onSelectedChange?.(withoutTag(selected, tag))}
      hint={placeholder ?? t('common.typeAndSearch')}
      // A dialog that closes gives the focus back: an empty list would only cover the next field.
      opensOnFocus={options.length > 0}
      onKeyDown={takeWhenClosed}
    />
  );
}
