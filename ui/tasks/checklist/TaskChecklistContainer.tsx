/*
 * Renders the form for a new checklist template: its name, its items and whether the task is to
 * use it. The template itself is held by the parent. Each edit goes up as a function that makes a
 * new template from the old one, and the form shows what comes back.
 */
import { useTranslation } from 'react-i18next';
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { CheckBox } from '@/core/controls/fields/CheckBox';
import type { ChecklistTemplateItem } from '@/core/types/checklist';
import { InputV2 } from '@/core/controls/fields/InputV2';
import { TextField } from '@/core/controls/fields/TextField';

export interface NewTemplate {
  name: string;
  items: ChecklistTemplateItem[];
  /** The task takes the lines as soon as the template is stored. */
  isUsed: boolean;
}

/**
 * A shared start value. The edits below build new objects and arrays, so it is not changed in
 * place.
 */
export const newTemplate: NewTemplate = { name: '', items: [], isUsed: true };

interface Props {
  template: NewTemplate;
  setTemplate: (edit: (old: NewTemplate) => NewTemplate) => void;
}

/** Enters a template with its items. */
export function TaskChecklistContainer({ template, setTemplate }: Props) {
  const { t } = useTranslation();
  // Fields that are not named in part come from the old template, so typing a name keeps the items
  // and isUsed.
  const change = (part: Partial<NewTemplate>) => setTemplate((old) => ({ ...old, ...part }));
  const { name, items, isUsed } = template;

  // The new item is numbered from the length of the list: after two items it gets order 3. Nothing
  // here removes or moves items, so the orders run 1, 2, 3 without gaps.
  const addItem = () =>
    change({ items: [...items, { id: 0, title: '', description: '', order: items.length + 1 }] });
  // Finds the item by its order, since the id is 0 for all items added here and can't tell them
  // apart. The rendered fields use the order as their key for the same reason.
  const rename = (order: number, title: string) =>
    change({ items: items.map((item) => (item.order === order ? { ...item, title } : item)) });

  return (
    <div className="new-checklist-template">
      <TextField
        label={t('checklistTemplates.templateName')}
        value={name}
        onChange={({ target }) => change({ name: target.value })}
      />
      <div className="new-checklist-template-bar">
        <strong>{t('checklistTemplates.addChecklistItems')}</strong>
        <AddPlainButton
          label={t('checklistTemplates.addItem')}
          title={t('buttons.addTemplateItems')}
          onClick={addItem}
        />
      </div>
      {items.map(({ order, title }) => (
        <InputV2
          key={order}
          aria-label={`${t('checklist.checklistItem')} ${order}`}
          value={title}
          autoFocus
          onChange={({ target }) => rename(order, target.value)}
        />
      ))}
      <CheckBox
        id="use-template"
        label="Use this Template"
        checked={isUsed}
        onChange={({ target }) => change({ isUsed: target.checked })}
      />
    </div>
  );
}
