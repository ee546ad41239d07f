/*
 * Lists the asset register of one client or of all clients, and lets entries be added by form,
 * imported in bulk or deleted. The client filter feeds the read, and its result is what the grid
 * shows. A single state says which of the two dialogs is open. Both dialogs can have the list read
 * again, while a deletion edits the loaded data directly.
 */
import type { ColDef, ICellRendererParams } from 'ag-grid-community';
import type { TFunction } from 'i18next';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessButton, AccessDeleteIconButton } from '@/core/access/accessButtons';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { localDateFormat } from '@/core/format/dates';
import { shownAsDay } from '@/core/grid/shownAsDay';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { AssetRegisterEntry } from '@/core/types/asset';
import { AssetRegisterBulkImport } from './AssetRegisterBulkImport';
import { AssetRegisterForm } from './AssetRegisterForm';
import { deleteAssetRegister, getAssetRegisterSearch } from './assetService';
import { ClientFilter } from './ClientFilter';
import { InOutPill } from './InOutPill';

/**
 * The comparison is strict, so anything but true, a missing value included, shows as out.
 */
const InOutCell = ({ value }: ICellRendererParams) => <InOutPill isIn={value === true} />;

/**
 * The translator comes in as an argument, which lets this function live outside the component and
 * be handed to RecordPage as it is. The spread of shownAsDay stands last in its column, so its
 * settings win over those written before it.
 */
const registerColumns = (t: TFunction): ColDef<AssetRegisterEntry>[] => [
  { field: 'assetName', headerName: t('assets.asset'), minWidth: 150 },
  { field: 'clientName', headerName: t('assets.client'), minWidth: 160 },
  { field: 'isIn', headerName: t('assetRegister.inOut'), width: 130, cellRenderer: InOutCell },
  {
    field: 'inOutDate',
    headerName: t('assetRegister.inOutDate'),
    width: 170,
    ...shownAsDay(),
  },
  { field: 'description', headerName: t('assets.description'), minWidth: 160 },
];

const create = [permissions.create];
const deletion = [permissions.delete];
const gridOptions = { floatingFilter: true };

/** Every time an asset came in or went out. A wrong entry is deleted and made anew. */
export function AssetRegisterList() {
  const { t } = useTranslation();
  // 0 means all clients. It sends an empty clientId to the server and selects the general empty
  // text instead of the one about a single client.
  const [clientId, setClientId] = useState(0);
  const entries = useRecordList(() => getAssetRegisterSearch(clientId), clientId);
  // One value for both dialogs, so the form and the import can never be open together; undefined
  // means neither is.
  const [opened, setOpened] = useState<'form' | 'import'>();
  const close = () => setOpened(undefined);
  const remove = useDeleteRecord<AssetRegisterEntry>({
    question: t('assetRegister.deleteTitle'),
    // Names the entry in the question by its asset and date. Empty parts are dropped before
    // joining, so an entry without an asset name is called by its date alone, with no stray comma
    // in front.
    nameOf: ({ assetName, inOutDate }) => [assetName, localDateFormat(inOutDate)].filter(Boolean).join(', '),
    confirmText: 'Yes',
    remove: deleteAssetRegister,
    deletedText: t('assetRegister.delSuccessToast'),
    failedText: t('assetRegister.delErrorToast'),
    // Removes the entry from the loaded list by its id instead of reading the register again. The
    // optional call leaves a list that is not loaded undefined.
    onDeleted: ({ id }) => entries.setData((old) => old?.filter((entry) => entry.id !== id)),
  });
  // The form and the import get the same close function and the same reload. The reload is started
  // without being awaited, so neither dialog waits for the new list.
  return (
    <RecordPage<AssetRegisterEntry>
      title={t('assetRegister.assetRegister')}
      feature={features.AssetRegister}
      read={entries}
      columns={registerColumns}
      gridOptions={gridOptions}
      emptyText={t(clientId ? 'records.noneOfClient' : 'records.noEntries')}
      hasNoExport
      filters={<ClientFilter clientId={clientId} onChange={setClientId} />}
      headActions={
        <AccessButton
          featureCode={features.AssetRegister}
          permission={create}
          type="outline-primary"
          label={t('common.bulkImport')}
          onClick={() => setOpened('import')}
        />
      }
      addLabel={t('assetRegister.newEntry')}
      onAdd={() => setOpened('form')}
      actionsLabel=""
      actionsWidth={100}
      rowActions={(entry) => (
        <AccessDeleteIconButton
          featureCode={features.AssetRegister}
          permission={deletion}
          title={t('buttons.deleteEntry')}
          onClick={() => remove(entry)}
        />
      )}
      legend={[{ ...legendIcons.delete, label: t('actionLegend.delete') }]}
    >
      {opened === 'form' && <AssetRegisterForm onClose={close} onSaved={() => void entries.reload()} />}
      {opened === 'import' && (
        <ModalPopup onClose={close}>
          <h2>{t('bulkImportAssetRegister.bulkImportAssetRegister')}</h2>
          <AssetRegisterBulkImport fetchEntries={() => void entries.reload()} closeModal={close} />
        </ModalPopup>
      )}
    </RecordPage>
  );
}
