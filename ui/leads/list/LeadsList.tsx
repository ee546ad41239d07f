/*
 * Reads the leads with their tags and shows them in a grid that can be narrowed by tag. From here
 * leads are added, opened, called, deleted, exported and imported. The editor and the import
 * dialog are opened by state of this component, and both lead back to a new read of the list, as a
 * deletion does. The tag filter works on the rows before the grid gets them, so the export and the
 * count beside the filter follow it too.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton, AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { ActionLegend } from '@/core/controls/display/ActionLegend';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { useSaveWhenRead } from '@/core/files/useSaveWhenRead';
import { DataGrid } from '@/core/grid/DataGrid';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { RecordHead } from '@/core/records/RecordHead';
import { RowActionsContext } from '@/core/records/rowActions';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import { TaskButtonTypes } from '@/core/tables/taskBoardTables';
import { callLead } from '../callLead';
import { LeadEditor, usePreloadedEditor } from '../editor/LeadEditor';
import { deleteLead } from '../leadService';
import { knownTagIds } from '@/core/tags/knownTagIds';
import { TagFilterDropdown } from '../tags/TagFilterDropdown';
import { toggled } from '@/core/state/toggled';
import { CallIconButton } from './CallIconButton';
import { exportLeadsToExcel } from './exportLeadsToExcel';
import { LeadBulkImport } from './LeadBulkImport';
import { leadColumns, nameWidth } from './leadColumns';
import { readLeadRows, type LeadRow } from './readLeadRows';
import './LeadsList.css';

/**
 * Spread into the buttons that need a permission. Importing asks for the same one as adding a
 * lead, and exporting for that of viewing.
 */
const access = {
  create: { featureCode: features.Leads, permission: [permissions.create] },
  view: { featureCode: features.Leads, permission: [permissions.view] },
  edit: { featureCode: features.Leads, permission: [permissions.edit] },
  delete: { featureCode: features.Leads, permission: [permissions.delete] },
};
/**
 * One shared empty set, so that clearing a filter that is already empty sets the same value and
 * changes no state. It must not be added to.
 */
const NO_IDS: ReadonlySet<number> = new Set();
/**
 * The lead's own id marks its row, so the row is still known after a reload has brought new
 * objects.
 */
const rowId = ({ data }: { data: LeadRow }) => String(data.id);

/** Every lead of the firm in a table. */
export function LeadsList() {
  const { t } = useTranslation();
  const { data, loading, failed, reload } = useLatestRead('leadsList', readLeadRows, {
    isKept: true,
  });
  // The editor's code is asked for only once the rows are there, so that it does not compete with
  // them.
  usePreloadedEditor(data !== undefined);
  const [chosenTagIds, setChosenTagIds] = useState(NO_IDS);
  // Worked out anew from the tags of each read, while chosenTagIds keeps what was picked.
  // Everything below uses this set, not the picked one.
  const selectedTagIds = useMemo(() => knownTagIds(chosenTagIds, data?.tags ?? []), [chosenTagIds, data]);
  const [isImporting, setImporting] = useState(false);
  // Undefined shows no editor, {} opens one for a new lead, and { leadId: 7 } opens lead 7.
  const [editor, setEditor] = useState<{ leadId?: number }>();

  // Stays the same function between renders; otherwise the columns below would be built again on
  // each of them.
  const openLead = useCallback((leadId: number) => setEditor({ leadId }), []);
  const columns = useMemo(() => leadColumns(t, openLead), [t, openLead]);
  // One matching tag is enough: with tags 2 and 5 selected, a lead that has only 5 is shown. With
  // none selected the rows pass unfiltered, those without tags included. Before the first read
  // this is undefined, not an empty list.
  const shown = useMemo(
    () =>
      selectedTagIds.size
        ? data?.rows.filter(({ tags }) => tags.some(({ id }) => selectedTagIds.has(id)))
        : data?.rows,
    [data, selectedTagIds],
  );
  // Exports the rows left by the tag filter; what is typed into the grid's own column filters is
  // not known here.
  const save = useSaveWhenRead({ loading, failed }, () => exportLeadsToExcel(shown ?? []));

  const remove = useDeleteRecord<LeadRow>({
    question: t('leads.deleteTitle'),
    nameOf: ({ name }) => name,
    confirmText: 'Delete',
    remove: deleteLead,
    deletedText: t('leads.delSuccessToast'),
    failedText: 'Failed to delete the lead.',
    // The deleted lead leaves the table through this new read; nothing takes it out of the rows by
    // hand.
    onDeleted: () => void reload(),
  });
  // Handed down through the context rather than as a column, so the row arrives untyped. The cast
  // holds because the grid below is given LeadRow objects only.
  const actionsOf = (row: unknown) => {
    const lead = row as LeadRow;
    return (
      <>
        <CallIconButton title={t('buttons.callLead')} onClick={() => callLead(lead.mobile)} />
        <AccessEditIconButton
          {...access.edit}
          title={t('buttons.viewLead')}
          onClick={() => openLead(lead.id)}
        />
        <AccessDeleteIconButton
          {...access.delete}
          title={t('buttons.deleteLead')}
          onClick={() => remove(lead)}
        />
      </>
    );
  };

  // Before the first read data is undefined, and undefined !== 0 is true, so the export button,
  // the tag filter and the legend are there from the start and go only when a read finds nothing.
  // In the same way the text for an empty list needs a read that returned no rows. A failed read
  // takes the table's place only while there is no data; with rows at hand they stay. The name
  // column gets a new width whenever the grid's size changes.
  return (
    <section className="leads-list">
      <RecordHead title={t('leads.leads')}>
        <AccessButton
          {...access.create}
          type={TaskButtonTypes.Primary}
          label={t('leads.addLead')}
          onClick={() => setEditor({})}
        />
        {data?.rows.length !== 0 && (
          <AccessButton
            {...access.view}
            type={TaskButtonTypes.Warning}
            label={t('common.exportAsCSV')}
            onClick={save}
          />
        )}
        <AccessButton
          {...access.create}
          type={TaskButtonTypes.PrimaryOutline}
          label={t('common.bulkImport')}
          onClick={() => setImporting(true)}
        />
      </RecordHead>
      {failed && !data ? (
        <ReadFailed isCard retry={() => void reload()} />
      ) : (
        <RowActionsContext value={actionsOf}>
          {data?.tags.length !== 0 && (
            <div className="leads-list-filter">
              {t('buttons.filterByTag')}
              <TagFilterDropdown
                allTags={data?.tags}
                selectedTagIds={selectedTagIds}
                onChange={(id) => setChosenTagIds((old) => toggled(old, id))}
                onClear={() => setChosenTagIds(NO_IDS)}
              />
              {selectedTagIds.size > 0 && `${shown?.length} of ${data?.rows.length} leads`}
            </div>
          )}
          <DataGrid<LeadRow>
            rowData={shown}
            columnDefs={columns}
            getRowId={rowId}
            rowHeight={44}
            onShowAll={selectedTagIds.size > 0 ? () => setChosenTagIds(NO_IDS) : undefined}
            emptyText={data?.rows.length === 0 && t('records.noLeads')}
            floatingFilter
            onGridSizeChanged={({ api, clientWidth }) =>
              api.setColumnWidths([{ key: 'name', newWidth: nameWidth(clientWidth) }])
            }
          />
          {data?.rows.length !== 0 && (
            <ActionLegend
              icons={[
                { ...legendIcons.call, label: t('actionLegend.call') },
                { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
                { ...legendIcons.delete, label: t('actionLegend.delete') },
              ]}
            />
          )}
        </RowActionsContext>
      )}
      {editor && (
        <LeadEditor
          id={editor.leadId}
          onClose={() => {
            // The list is read again on every closing, whether or not something was saved, as the
            // editor does not tell.
            setEditor(undefined);
            void reload();
          }}
        />
      )}
      {isImporting && (
        <ModalPopup onClose={() => setImporting(false)}>
          <h2>{t('bulkImportLead.bulkImportLeads')}</h2>
          <LeadBulkImport fetchLeads={() => void reload()} closeModal={() => setImporting(false)} />
        </ModalPopup>
      )}
    </section>
  );
}
