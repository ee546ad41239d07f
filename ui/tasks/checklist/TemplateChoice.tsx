/*
 * Renders the dropdown of stored templates and, below it, the titles of the chosen one's items. It
 * holds no state: the choice is handed in by the parent, which can thus save the very items shown
 * here. While items is undefined, the list is empty.
 */
import { useTranslation } from 'react-i18next';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropDownFieldV2 } from '@/core/controls/selects/DropDownFieldV2';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import type { TemplateChoiceState } from './useTemplateChoice';

/** Chooses a stored template and shows its items. */
export function TemplateChoice({ choice }: { choice: TemplateChoiceState }) {
  const { t } = useTranslation();
  const { templates, id, choose, items, isReading } = choice;
  return (
    <>
      <DropDownFieldV2
        id="checklist-template"
        label={t('checklist.checklistTemplates')}
        data={asOptions(templates)}
        selectedValue={id}
        onChange={(option) => choose(option?.value)}
      />
      {isReading && <LoadingSpinner variant="inline" />}
      <ol className="add-task-checklist-items">
        {items?.map((item) => (
          <li key={item.id}>{item.title}</li>
        ))}
      </ol>
    </>
  );
}
