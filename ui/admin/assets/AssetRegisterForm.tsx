/*
 * Collects a new asset register entry in a dialog: client, asset, direction, date and notes.
 * useRecordForm holds the values that the fields read and write, and gets saveAssetRegister as its
 * way to add; no way to change an entry is given. The chosen client decides which assets can be
 * picked, so a change of client also clears the asset.
 */
import { useTranslation } from 'react-i18next';
import { replySucceeded } from '@/core/api/replyBodies';
import { DropdownV2 } from '@/core/controls/selects/DropdownV2';
import type { Lookup } from '@/core/lookups/lookups';
import { useLookup } from '@/core/lookups/useLookup';
import { DateField } from '@/core/records/DateField';
import { RecordDialog } from '@/core/records/RecordDialog';
import { RecordField } from '@/core/records/RecordField';
import { draftsOf } from '@/core/records/draftsOf';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Asset, AssetRegisterEntry } from '@/core/types/asset';
import type { Unsaved } from '@/core/types/unsaved';
import { getAssetSearch, saveAssetRegister } from './assetService';
import { ClientField } from './ClientField';
import './AssetRegisterForm.css';

/**
 * The two ids are named as a pair because an asset id means something only beside the client it
 * was picked for.
 */
const begunEntries = draftsOf<Unsaved<AssetRegisterEntry>>('assetRegister', {
  together: [['clientId', 'assetId']],
});

interface Props {
  onClose: () => void;
  onSaved: () => void;
}

/**
 * The client id is part of the key, so the assets of two clients never share one: client 12 gives
 * 'assets 12'.
 */
const assetsOf = (clientId: number): Lookup<Asset> => ({
  key: `assets ${clientId}`,
  // Called only for a chosen client. An id of 0 would ask for the assets of all clients.
  read: () => getAssetSearch(clientId),
});
const always = { always: true };

export function AssetRegisterForm({ onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const form = useRecordForm<Unsaved<AssetRegisterEntry>>({
    drafts: begunEntries,
    // A fresh entry starts as incoming, so one of the two radio buttons is checked from the
    // outset.
    start: () => ({ companyId: getUserCompanyId(), isIn: true }),
    add: saveAssetRegister,
    isSaved: replySucceeded,
    savedText: t('assetRegister.createSuccessToast'),
    failedText: t('assetRegister.createErrorToast'),
    toastsReasons: true,
    // The caller hears of the save first and the dialog closes after that.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  const { values, set } = form;
  const { clientId, isIn } = values;
  // Without a client there is no lookup to read. The hint to add an asset first needs a client,
  // isKnown and an empty list together, so an empty list alone does not bring it up.
  const { list: assets, isKnown } = useLookup(clientId ? assetsOf(clientId) : undefined, always);
  // Builds one radio button for either direction. An undefined isIn leaves both unchecked, and the
  // date label then names the in date, as only false selects the out date.
  const direction = (value: boolean) => (
    <label className={value ? 'asset-in' : 'asset-out'}>
      <input type="radio" name="isIn" checked={isIn === value} onChange={() => set({ isIn: value })} />
      {t(value ? 'assetRegister.in' : 'assetRegister.out')}
    </label>
  );
  // Moving from client 3 to client 5 sets the new id and clears assetId in one call, so an asset
  // of client 3 is not kept under client 5. If the same client is reported again, nothing is set
  // and the asset stays.
  return (
    <RecordDialog title={t('assetRegister.newEntry')} form={form} onClose={onClose}>
      <ClientField
        form={form}
        onChange={(id) => id !== clientId && set({ clientId: id, assetId: undefined })}
      />
      <RecordField
        form={form}
        name="assetId"
        label={t('assets.asset')}
        hint={clientId && isKnown && assets.length === 0 ? t('records.addAssetFirst') : undefined}
      >
        {({ id }) => (
          <DropdownV2
            id={id}
            data={assets.map((asset) => ({ value: asset.id, label: asset.assetName ?? '' }))}
            currentValue={values.assetId}
            onValueChange={({ value }) => set({ assetId: value })}
          />
        )}
      </RecordField>
      <RecordField form={form} name="isIn" label={t('assetRegister.inOut')}>
        {({ id }) => (
          <span id={id} className="asset-direction" role="radiogroup" aria-label={t('assetRegister.inOut')}>
            {direction(true)}
            {direction(false)}
          </span>
        )}
      </RecordField>
      <DateField
        form={form}
        name="inOutDate"
        label={t(isIn === false ? 'assetRegister.outDate' : 'assetRegister.inDate')}
      />
      <RecordField
        form={form}
        name="description"
        label={t('assets.description')}
        placeholder="Enter the notes"
        rows={4}
      />
    </RecordDialog>
  );
}
