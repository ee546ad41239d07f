/*
 * Adds, retitles and removes the lines of a template. The items belong to the parent: each change
 * builds a new array and hands it to setItems, and sorting serves the display only. Changing and
 * removing find a line by object identity, not by id or place, since new lines all have id 0 and
 * stored ones may share a place. The sorted list must therefore hold the same objects as items.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { SectionBar } from '@/core/controls/display/SectionBar';
import { InputV2 } from '@/core/controls/fields/InputV2';
import type { ChecklistTemplateItem } from '@/core/types/checklist';
import { inOrder } from '@/tasks/checklist/checklistEntries';
import { withNewItem } from './templateItems';
import './TemplateItems.css';

interface Props {
  /**
   * Readonly, so a change has to make a new array instead of altering this one.
   */
  items: readonly ChecklistTemplateItem[];
  setItems: (items: ChecklistTemplateItem[]) => void;
}

/** The lines of a template, each changed in place. */
export function TemplateItems({ items, setItems }: Props) {
  const { t } = useTranslation();
  // The caret goes to a line that was just added, not to those that were there.
  const [added, setAdded] = useState<number>();
  const add = () => {
    // The new line gets the highest place plus one: after 1, 2 and 5 it gets 6. It is also last in
    // the array, which is why at(-1) finds it.
    const next = withNewItem(items);
    // The row whose order matches this gets autoFocus when it is mounted.
    setAdded(next.at(-1)?.order);
    setItems(next);
  };
  return (
    <section className="template-items">
      <SectionBar title={t('checklistTemplates.addChecklistItems')}>
        <AddPlainButton
          label={t('checklistTemplates.addItem')}
          title={t('buttons.addTemplateItems')}
          onClick={add}
        />
      </SectionBar>
      <ol>
        {inOrder(items).map((item, i) => (
          // Stored items may share a place, so the line itself tells them apart.
          <li key={i}>
            <InputV2
              value={item.title}
              aria-label={`${t('checklist.checklistItem')} ${i + 1}`}
              autoFocus={item.order === added}
              onChange={({ target }) =>
                setItems(items.map((one) => (one === item ? { ...one, title: target.value } : one)))
              }
            />
            <DeleteIconButton
              title={t('buttons.removeItemHint')}
              ariaLabel={`${t('checklist.remove')} ${item.title || i + 1}`}
              onClick={() => setItems(items.filter((one) => one !== item))}
            />
          </li>
        ))}
      </ol>
    </section>
  );
}
