/*
 * Creates or edits an asset in a dialog. The form object from useRecordForm is shared by the
 * dialog and its fields, while the asset service and the draft store are handed to that hook.
 * Titles and toasts depend on whether the asset has an id.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { DateField } from '@/core/records/DateField';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { Asset } from '@/core/types/asset';
import type { Unsaved } from '@/core/types/unsaved';
import { assets } from './assetService';
import { ClientField } from './ClientField';

/**
 * Lives outside the component, so all openings of the form share one draft store.
 */
const begunAssets = draftsOf<Unsaved<Asset>>('assets');

interface Props {
  asset: Unsaved<Asset>;
  onClose: () => void;
  onSaved: () => void;
}

export function AssetForm({ asset, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  // An asset without an id counts as new.
  const isNew = !asset.id;
  // The service's members are spread in before the options below, so an option of the same name
  // would win over the service's.
  const form = useRecordForm<Unsaved<Asset>>({
    drafts: begunAssets,
    ...assets,
    start: asset,
    isSaved: replySucceeded,
    savedText: t(isNew ? 'assets.assetCreateSuccessToast' : 'assets.assetUpdateSuccessToast'),
    failedText: t(isNew ? 'assets.assetCreateErrorToast' : 'assets.assetUpdateErrorToast'),
    toastsReasons: true,
    // The caller hears of the save first and is asked to close the form after that.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  const { values, set } = form;
  return (
    <RecordDialog
      title={isNew ? t('assets.createNewAsset') : `${t('actionLegend.edit')} ${values.assetName ?? ''}`}
      form={form}
      onClose={onClose}
    >
      <RecordField form={form} name="assetName" label={t('assets.assetName')} />
      <ClientField form={form} onChange={(clientId) => set({ clientId })} />
      <DateField form={form} name="expiryDate" label={t('assets.expiryDate')} />
      <RecordField
        form={form}
        name="description"
        label={t('assets.description')}
        placeholder={t('assets.desTitle')}
        rows={4}
      />
    </RecordDialog>
  );
}
