/*
 * Creates a checklist template or edits a stored one in a dialog; whether the selected template
 * has an id decides which. A stored template opens with the fields of the selected row while its
 * items are read separately and join the form late. Saving runs through the shared record form: a
 * new template is sent as it stands, a stored one is first read again and merged with the form's
 * changes. Lines can be edited only once the items are there and no public template is being
 * copied.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import type { Lay } from '@/core/records/useDraft';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { ChecklistTemplate } from '@/core/types/checklist';
import { inOrder } from '@/tasks/checklist/checklistEntries';
import {
  getAllChecklistTemplates,
  getChecklistTemplateItems,
  saveChecklistTemplate,
  updateChecklistTemplate,
} from '@/tasks/checklist/checklistService';
import { PublicTemplateChoice } from './PublicTemplateChoice';
import { TemplateItems } from './TemplateItems';

/**
 * Made once for the module, so drafts don't depend on one dialog staying mounted.
 */
const begunTemplates = draftsOf<ChecklistTemplate>('checklistTemplates');

/**
 * Both ways of saving pass through here, so items go out sorted and a template without any goes
 * out with an empty list.
 */
const ordered = (template: ChecklistTemplate): ChecklistTemplate => ({
  ...template,
  checklistTemplateItems: inOrder(template.checklistTemplateItems ?? []),
});

interface Props {
  /** Empty for a new one. */
  selectedTemplate: Partial<ChecklistTemplate>;
  isReadOnly?: boolean;
  /** Called with true when the list is to be read again. */
  closeModal: (isChanged: boolean) => void;
}

export function AddChecklistTemplate({ selectedTemplate, isReadOnly, closeModal }: Props) {
  const { t } = useTranslation();
  // 0 stands for a new template and is falsy, which selects the start values, the texts and the
  // choice of a public template below.
  const id = selectedTemplate.id ?? 0;
  // True while the items of a public template are being read. It hides the lines and makes the
  // check refuse a save, so the old lines can't be stored under the newly chosen name.
  const [isCopying, setCopying] = useState(false);
  const stored = useLatestRead(id || null, async () => (await getChecklistTemplateItems(id))?.data);
  /** The whole template is sent: what colleagues have changed since it was opened stays. */
  const change = async (storedId: number, lay: Lay<ChecklistTemplate>) => {
    // The template's own fields come from the list and its items from a second call, so both are
    // needed before anything is merged.
    const [list, items] = await Promise.all([
      getAllChecklistTemplates(),
      getChecklistTemplateItems(storedId),
    ]);
    const listed = list?.data.find((one) => one.id === storedId);
    // Only a list that was read and lacks the id proves that the template is gone. If the list or
    // the items couldn't be read, the save stops without that reason.
    if (!listed || !items) return notSavedUnread(list && !listed ? t('records.gone') : undefined);
    // Later spreads win: the freshly listed fields replace those from lay(), and the fresh items
    // replace both. An empty result from lay ends the save without a request.
    const merged = lay({ ...lay(), ...listed, checklistTemplateItems: items.data });
    return merged && updateChecklistTemplate(ordered(merged));
  };
  // A new template starts with an empty array, which is truthy and passes the check. A missing
  // list means the items haven't been read, and that blocks the save.
  const form = useRecordForm<ChecklistTemplate>({
    start: id
      ? { ...selectedTemplate, id, name: selectedTemplate.name ?? '' }
      : { id: 0, name: '', checklistTemplateItems: [] },
    late: stored.data && { checklistTemplateItems: stored.data },
    drafts: begunTemplates,
    // The items that are sent take the place of the stored ones.
    check: ({ checklistTemplateItems }) =>
      checklistTemplateItems && !isCopying
        ? undefined
        : { field: 'checklistTemplateItems', text: t('automation.itemsNotRead') },
    add: (values, requestId) => saveChecklistTemplate(ordered(values), requestId),
    change,
    isSaved: replySucceeded,
    savedText: t(id ? 'checklistTemplate.updateSuccessToast' : 'checklistTemplate.createSuccessToast'),
    failedText: t(id ? 'checklistTemplate.updateErrorToast' : 'templates.errorToast'),
    toastsReasons: true,
    // True makes the parent read its list again; closing without a save passes false.
    onSaved: () => closeModal(true),
  });
  const { checklistTemplateItems: items } = form.values;
  return (
    <RecordDialog
      title={t('checklistTemplates.newTemplate')}
      form={form}
      onClose={() => closeModal(false)}
      isReadOnly={isReadOnly}
    >
      {!id && (
        <PublicTemplateChoice
          onName={(name) => form.set({ name })}
          onReading={setCopying}
          onItems={(checklistTemplateItems) => form.set({ checklistTemplateItems })}
        />
      )}
      <RecordField form={form} name="name" label={t('checklistTemplates.templateName')} />
      {items && !isCopying ? (
        <TemplateItems
          items={items}
          setItems={(checklistTemplateItems) => form.set({ checklistTemplateItems })}
        />
      ) : stored.failed ? (
        <ReadFailed retry={() => void stored.reload()} />
      ) : (
        <LoadingSpinner variant="inline" />
      )}
    </RecordDialog>
  );
}
