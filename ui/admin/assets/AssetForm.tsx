import { useTranslation } from 'react-i18next';
import { DateInputV2 } from '@/core/controls/fields/DateInputV2';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { useRecordForm } from '@/core/records/useRecordForm';
import type { Asset } from '@/core/types/asset';
import type { Unsaved } from '@/core/types/unsaved';
import { editAsset, saveAsset } from './assetService';
import { ClientField } from './ClientField';

interface Props {
  asset: Unsaved<Asset>;
  onClose: () => void;
  onSaved: () => void;
}

export function AssetForm({ asset, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const isNew = !asset.id;
  const form = useRecordForm<Unsaved<Asset>>({
    start: asset,
    send: isNew ? saveAsset : editAsset,
    isSaved: (reply) => succeeded(reply?.data as ApiEnvelope),
    savedText: t(isNew ? 'assets.assetCreateSuccessToast' : 'assets.assetUpdateSuccessToast'),
    failedText: t(isNew ? 'assets.assetCreateErrorToast' : 'assets.assetUpdateErrorToast'),
    toastsReasons: true,
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  const { values, change, set } = form;
  return (
    <RecordDialog
      title={isNew ? t('assets.createNewAsset') : `${t('actionLegend.edit')} ${values.assetName ?? ''}`}
      form={form}
      onClose={onClose}
    >
      <RecordField form={form} name="assetName" label={t('assets.assetName')} />
      <ClientField form={form} onChange={(clientId) => set({ clientId })} />
      <RecordField form={form} name="expiryDate" label={t('assets.expiryDate')}>
        {(control) => (
          <DateInputV2
            {...control}
            value={values.expiryDate?.slice(0, 10)}
            widthClass="100"
            onChange={change}
          />
        )}
      </RecordField>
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
