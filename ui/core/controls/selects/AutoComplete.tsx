/*
 * Joins a tag field to a select menu whose search is turned off. The chosen tags belong to the
 * caller: adding and removing only hand a new list to `onSelectedChange`, and the field changes
 * once `selected` does.
 */
import { useTranslation } from 'react-i18next';
import type { OptionItem } from '@/core/types/optionItem';
import { TagField } from './TagField';
import { withoutTag, withTag } from './tagSelection';
import { useSelectMenu } from './useSelectMenu';

interface Props<O extends OptionItem> {
  data: readonly O[];
  selected: readonly O[];
  id?: string;
  onSelectedChange?: (list: O[]) => void;
}

/** A tag picker that always lists every option. */
export function AutoComplete<O extends OptionItem>({ data, selected, id, onSelectedChange }: Props<O>) {
  const { t } = useTranslation();
  const add = (option: O) => {
    // No list comes back when there is nothing to add, and then the caller isn't told.
    const list = withTag(selected, option);
    if (list) onSelectedChange?.(list);
  };
  const menu = useSelectMenu({ options: data, onChoose: add, searches: false });
  return (
    <TagField
      menu={menu}
      inputId={id}
      tags={selected}
      onRemove={(tag) => {
        menu.close();
        onSelectedChange?.(withoutTag(selected, tag));
      }}
      hint={t('common.typeAndSearch')}
      keepsHint
    />
  );
}
