/*
 * Lists the checklist templates in a table page and opens the dialog in which one is added, viewed
 * or edited. A single state value drives that dialog: it is absent while closed, an empty object
 * for a new template and the row itself for a stored one. A save and a deletion both lead to a new
 * read of the list, so the table shows what is stored rather than a local guess.
 */
import type { ColDef } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton } from '@/core/access/accessButtons';
import { useMay } from '@/core/access/useMay';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { ChecklistTemplate } from '@/core/types/checklist';
import { deleteChecklistTemplate, getAllChecklistTemplates } from '@/tasks/checklist/checklistService';
import { AddChecklistTemplate } from './AddChecklistTemplate';

/**
 * These arrays and the grid options sit outside the component, so every render passes the same
 * objects.
 */
const edit = [permissions.edit];
const deletion = [permissions.delete];
const gridOptions = { floatingFilter: true };

/**
 * Built from the translator, so the headers follow the language in use. The id column opts out of
 * filtering.
 */
const templateColumns = (t: TFunction): ColDef<ChecklistTemplate>[] => [
  { field: 'id', headerName: t('columnDefs.id'), filter: false, width: 74 },
  { field: 'name', headerName: t('columnDefs.name') },
  { field: 'createdBy', headerName: t('columnDefs.createdBy') },
];

/** The checklists that tasks and schedules start from. */
export function ChecklistTemplateList() {
  const { t } = useTranslation();
  // Used only for stored templates: without this permission a row still opens, but read-only. A
  // new template has no id, so its dialog is never read-only by this rule.
  const mayEdit = useMay()({ feature: features.ChecklistTemplate, permissions: edit });
  const templates = useRecordList(getAllChecklistTemplates);
  // An empty object is truthy, so setting {} opens the dialog for a new template, while undefined
  // removes it.
  const [edited, setEdited] = useState<Partial<ChecklistTemplate>>();
  const remove = useDeleteRecord<ChecklistTemplate>({
    question: 'Are you sure that you want to delete this checklist template?',
    nameOf: ({ name }) => name,
    confirmText: 'Yes',
    remove: deleteChecklistTemplate,
    deletedText: 'Template deleted successfully',
    failedText: 'Failed to delete the template.',
    // The deleted row leaves the table through this new read; nothing is taken out of the list
    // here.
    onDeleted: () => void templates.reload(),
  });
  return (
    <RecordPage<ChecklistTemplate>
      title={t('templates.taskChecklistTemplates')}
      description={t('templates.description')}
      feature={features.ChecklistTemplate}
      read={templates}
      columns={templateColumns}
      gridOptions={gridOptions}
      emptyText={t('automation.noTemplates')}
      addLabel={t('templates.addNewTemplate')}
      onAdd={() => setEdited({})}
      actionsWidth={120}
      rowActions={(template) => (
        <>
          <EditIconButton title={t('buttons.viewTemplate')} onClick={() => setEdited(template)} />
          <AccessDeleteIconButton
            featureCode={features.ChecklistTemplate}
            permission={deletion}
            title={t('buttons.deleteTemplate')}
            onClick={() => remove(template)}
          />
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.delete, label: t('actionLegend.delete') },
      ]}
    >
      {edited && (
        <AddChecklistTemplate
          selectedTemplate={edited}
          isReadOnly={Boolean(edited.id) && !mayEdit}
          closeModal={(isChanged) => {
            // Removing the dialog unmounts it, so the next one opened starts with fresh state.
            setEdited(undefined);
            // A dialog closed without a save passes false and costs no request.
            if (isChanged) void templates.reload();
          }}
        />
      )}
    </RecordPage>
  );
}
