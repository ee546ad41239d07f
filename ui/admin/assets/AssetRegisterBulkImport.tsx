/*
 * Fits the general TemplateImport to the asset register by giving it the upload function, the
 * address of the template and the translated texts. It keeps no state and passes the caller's two
 * callbacks straight on.
 */
import { useTranslation } from 'react-i18next';
import { TemplateImport } from '@/core/files/TemplateImport';
import { importAssetRegister } from '@/core/files/upload';
import { AssetRegisterImportTemplateFileUrl } from '@/core/settings';

interface Props {
  /** Reads the register behind the dialog again. */
  fetchEntries: () => void;
  closeModal: () => void;
}

export function AssetRegisterBulkImport({ fetchEntries, closeModal }: Props) {
  const { t } = useTranslation();
  // fetchEntries is handed over as onImported and closeModal under its own name, so TemplateImport
  // decides when either one runs.
  return (
    <TemplateImport
      send={importAssetRegister}
      onImported={fetchEntries}
      closeModal={closeModal}
      templateUrl={AssetRegisterImportTemplateFileUrl}
      texts={{
        about: t('bulkImportAssetRegister.desc'),
        template: t('bulkImportAssetRegister.download'),
        aboutEnd: t('bulkImportAssetRegister.sameFor'),
        limit: t('bulkImportAssetRegister.max'),
        noFile: t('bulkImportAssetRegister.WarningToast'),
        upload: 'Upload & Import Entries',
        done: t('bulkImportAssetRegister.SuccessToast'),
        failed: t('bulkImportAssetRegister.ErrorToast'),
      }}
    />
  );
}
