/*
 * Shows the assets of one client or of all clients in a record grid, with row buttons to view the
 * last register entry, edit and delete. The client chosen in the filter decides what is read. Two
 * further states decide which dialog is open over the grid: the form for a new or existing asset,
 * and the details of a last entry. A save reads the list again, while a deletion takes the row out
 * of the loaded data.
 */
import { Eye } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessDeleteIconButton, AccessEditIconButton } from '@/core/access/accessButtons';
import { AccessInlineButton } from '@/core/access/accessElements';
import { legendIcons } from '@/core/controls/icons/legendIcons';
import { showErrorToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { RecordPage } from '@/core/records/RecordPage';
import { useDeleteRecord } from '@/core/records/useDeleteRecord';
import { useRecordList } from '@/core/records/useRecordList';
import { getUserCompanyId } from '@/core/session/loginStore';
import { features } from '@/core/tables/features';
import { permissions } from '@/core/tables/permissions';
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';
import type { Unsaved } from '@/core/types/unsaved';
import { assetColumns } from './assetColumns';
import { AssetForm } from './AssetForm';
import { AssetLastEntryDetails } from './AssetLastEntryDetails';
import { deleteAsset, getAssetRegisterSearch, getAssetSearch } from './assetService';
import { ClientFilter } from './ClientFilter';
import { lastEntry } from './lastEntry';
import './AssetList.css';

/**
 * These arrays and the grid options sit outside the component, so every render passes on the same
 * objects.
 */
const view = [permissions.view];
const edit = [permissions.edit];
const deletion = [permissions.delete];
const gridOptions = {
  floatingFilter: true,
  rowClassRules: { 'asset-expired': ({ data }: { data?: Asset }) => data?.isExpired === true },
};

/** What clients have left with the firm. */
export function AssetList() {
  const { t } = useTranslation();
  // 0 means all clients: getAssetSearch then sends an empty clientId, and the empty text speaks of
  // assets in general. With client 12 the request is Assets?clientId=12.
  const [clientId, setClientId] = useState(0);
  const assets = useRecordList(() => getAssetSearch(clientId), clientId);
  // Undefined keeps the form shut. A grid row opens it for that asset, an object with nothing but
  // a companyId opens it for a new one.
  const [edited, setEdited] = useState<Unsaved<Asset>>();
  const [shown, setShown] = useState<AssetRegisterEntry>();
  const { run } = useOneAtATime();

  const onViewLastEntry = (asset: Asset) =>
    run(async () => {
      // The register is asked for by client, not by asset, so the reply can hold entries of the
      // client's other assets too. lastEntry narrows it to this one.
      const entries = (await getAssetRegisterSearch(asset.clientId))?.data;
      // A missing reply and a reply without a list both count as a failed read. An empty list is
      // truthy, so it passes here and ends in the toast for no entries below.
      if (!entries) return showErrorToast(t('assetRegister.lastEntryFetchError'));
      const entry = lastEntry(entries, asset.id);
      if (entry) setShown(entry);
      else showErrorToast(t('assetRegister.noEntriesFound'));
    });
  const remove = useDeleteRecord<Asset>({
    question: t('assets.assetDeleteTitle'),
    nameOf: ({ assetName }) => assetName ?? '',
    confirmText: 'Yes',
    remove: deleteAsset,
    deletedText: t('assets.assetDelSuccessToast'),
    failedText: t('assets.assetDelErrorToast'),
    // Takes the deleted asset out of the loaded list by its id, without another read. If no list
    // is loaded, it stays undefined.
    onDeleted: ({ id }) => assets.setData((old) => old?.filter((asset) => asset.id !== id)),
  });

  return (
    <RecordPage<Asset>
      title={t('assets.asset')}
      feature={features.Asset}
      read={assets}
      columns={assetColumns}
      gridOptions={gridOptions}
      emptyText={t(clientId ? 'records.noneOfClient' : 'records.noAssets')}
      hasNoExport
      filters={<ClientFilter clientId={clientId} onChange={setClientId} />}
      addLabel={t('assets.createAsset')}
      onAdd={() => setEdited({ companyId: getUserCompanyId() })}
      actionsLabel=""
      actionsWidth={140}
      rowActions={(asset) => (
        <>
          <AccessInlineButton
            featureCode={features.Asset}
            permission={view}
            className="icon-button edit-icon-button"
            title={t('assetRegister.viewLastEntry')}
            aria-label={t('assetRegister.viewLastEntry')}
            disabled={!asset.id}
            onClick={() => void onViewLastEntry(asset)}
          >
            <Eye size={16} strokeWidth={1.5} aria-hidden />
          </AccessInlineButton>
          <AccessEditIconButton
            featureCode={features.Asset}
            permission={edit}
            title={t('assets.viewEditAsset')}
            onClick={() => setEdited(asset)}
          />
          <AccessDeleteIconButton
            featureCode={features.Asset}
            permission={deletion}
            title={t('assets.deleteAsset')}
            onClick={() => remove(asset)}
          />
        </>
      )}
      legend={[
        { ...legendIcons.viewEdit, label: t('actionLegend.viewEdit') },
        { ...legendIcons.delete, label: t('actionLegend.delete') },
        { ...legendIcons.view, label: t('assetRegister.viewLastEntry') },
      ]}
    >
      {edited && (
        <AssetForm asset={edited} onClose={() => setEdited(undefined)} onSaved={() => void assets.reload()} />
      )}
      {shown && <AssetLastEntryDetails entry={shown} onClose={() => setShown(undefined)} />}
    </RecordPage>
  );
}
