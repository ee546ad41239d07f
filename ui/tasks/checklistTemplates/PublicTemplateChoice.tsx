/*
 * Lets a new template start empty or as a copy of a public one. Choosing a public template passes
 * its name to the parent at once, then reads its items and passes them on as new ones with id 0
 * and places counted from 1. The parent is told when the reading begins and ends, and it alone
 * holds the name and items; only the switch and the chosen id are kept here.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FieldRow } from '@/core/controls/fields/FieldRow';
import { asOptions } from '@/core/controls/selects/asOptions';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLookup } from '@/core/lookups/useLookup';
import type { ChecklistTemplateItem } from '@/core/types/checklist';
import { getPublicChecklistTemplateItems } from '@/tasks/checklist/checklistService';
import { templateLists } from '@/tasks/checklist/templateLists';
import { asOwnItems } from './templateItems';
import './PublicTemplateChoice.css';

interface Props {
  onName: (name: string) => void;
  onItems: (items: ChecklistTemplateItem[]) => void;
  /** Until then the list isn't the one that was chosen. */
  onReading: (isReading: boolean) => void;
}

/** A new template begins empty, or as a copy of one that every firm may take. */
export function PublicTemplateChoice({ onName, onItems, onReading }: Props) {
  const { t } = useTranslation();
  const [isImport, setImport] = useState(false);
  const [chosen, setChosen] = useState<number>();
  // A ref, because a running choose call sees the state of the render it began in, while this
  // shows the latest choice even after the await.
  const newest = useRef<number>(undefined);
  const { list: templates } = useLookup(templateLists.public);

  const choose = async (id: number) => {
    setChosen(id);
    const template = templates.find((one) => one.id === id);
    if (!template) return;
    // Suppose 3 is chosen and then 8 before the first reply. When the items of 3 arrive, this
    // holds 8, so they are dropped and the parent stays in its reading state until those of 8
    // arrive.
    newest.current = id;
    onName(template.name);
    onReading(true);
    const items = (await getPublicChecklistTemplateItems(id))?.data;
    // Another one may have been chosen meanwhile.
    if (newest.current !== id) return;
    // Only the newest choice gets here, so an overtaken reply can't end the reading state too
    // early.
    onReading(false);
    // An empty list is truthy and is passed on as a template without lines; only a missing reply
    // shows the error.
    if (items) onItems(asOwnItems(items));
    else showErrorToast(t('templates.errorToast'));
  };
  const look = (isActive: boolean) => `button ${isActive ? 'button-primary' : 'button-outline-primary'}`;
  return (
    <div className="public-template">
      <div className="public-template-switch">
        <button
          type="button"
          className={look(isImport)}
          aria-pressed={isImport}
          onClick={() => setImport(true)}
        >
          {t('checklistTemplates.importPublicTemplates')}
        </button>
        <button
          type="button"
          className={look(!isImport)}
          aria-pressed={!isImport}
          onClick={() => setImport(false)}
        >
          {t('checklistTemplates.createNew')}
        </button>
      </div>
      {isImport && (
        <FieldRow label={t('checklistTemplates.selectPublicTemplate')} htmlFor="public-template">
          <DropdownV2
            id="public-template"
            data={asOptions(templates)}
            currentValue={chosen}
            onValueChange={({ value }) => void choose(value)}
          />
        </FieldRow>
      )}
    </div>
  );
}
