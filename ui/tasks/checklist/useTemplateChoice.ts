import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorToast } from '@/core/feedback/toasts';
import { getChecklistTemplateItems } from './checklistService';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { useLookup } from '@/core/lookups/useLookup';
import type { ChecklistTemplate, ChecklistTemplateItem } from '@/core/types/checklist';
import { inOrder } from './checklistEntries';
import { templateLists } from './templateLists';

export interface TemplateChoiceState {
  templates: readonly ChecklistTemplate[];
  id: number | undefined;
  choose: (id: number | undefined) => void;
  /** Of the chosen template and in their order; nothing until they have been read. */
  items: readonly ChecklistTemplateItem[] | undefined;
  isReading: boolean;
}

const always = { always: true };

/** The stored templates and the items of the chosen one. */
export function useTemplateChoice(): TemplateChoiceState {
  const { t } = useTranslation();
  const [id, setId] = useState<number>();
  const { list: templates } = useLookup(templateLists.own, always);
  const { data, loading, failed, reload } = useLatestRead(
    id,
    async () => id && (await getChecklistTemplateItems(id))?.data,
  );
  useEffect(() => {
    if (failed) showErrorToast(t('records.templateNotRead'));
  }, [failed, t]);
  const choose = (next: number | undefined) => {
    // Choosing the same template again repeats a read that failed.
    if (next !== undefined && next === id) void reload();
    else setId(next);
  };
  return { templates, id, choose, items: data ? inOrder(data) : undefined, isReading: loading };
}
