import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { FileImport } from '@/core/files/FileImport';
import { rowFaults } from '@/core/files/rowFault';
import { importAssetRegister } from '@/core/files/upload';
import { succeeded } from '@/core/http/apiEnvelope';
import { AssetRegisterImportTemplateFileUrl } from '@/core/settings';

interface Props {
  /** Reads the register behind the dialog again. */
  fetchEntries: () => void;
  closeModal: () => void;
}

export function AssetRegisterBulkImport({ fetchEntries, closeModal }: Props) {
  const { t } = useTranslation();
  const upload = async (form: FormData) => {
    const body = (await importAssetRegister(form))?.data;
    if (!succeeded(body)) {
      showErrorToast(t('bulkImportAssetRegister.ErrorToast'));
      return { faults: rowFaults(body?.errorMessage) };
    }
    showSuccessToast(t('bulkImportAssetRegister.SuccessToast'));
    fetchEntries();
    closeModal();
    return undefined;
  };
  return (
    <FileImport
      limit={t('bulkImportAssetRegister.max')}
      noFileText={t('bulkImportAssetRegister.WarningToast')}
      actions={[{ label: 'Upload & Import Entries', send: upload }]}
    >
      {t('bulkImportAssetRegister.desc')}&nbsp;
      <a href={AssetRegisterImportTemplateFileUrl} target="_blank" rel="noopener noreferrer">
        {t('bulkImportAssetRegister.download')}
      </a>{' '}
      {t('bulkImportAssetRegister.sameFor')}
    </FileImport>
  );
}
