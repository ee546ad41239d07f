import { useTranslation } from 'react-i18next';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { FileImport } from '@/core/files/FileImport';
import { rowFaults } from '@/core/files/rowFault';
import { importClients } from '@/core/files/upload';
import { succeeded } from '@/core/http/apiEnvelope';
import { ClientsImportTemplateFileUrl } from '@/core/settings';

interface Props {
  /** Reads the list behind the dialog again. */
  fetchClients: () => void;
  closeModal: () => void;
}

export function ClientBulkImport({ fetchClients, closeModal }: Props) {
  const { t } = useTranslation();
  const upload = async (form: FormData) => {
    const body = (await importClients(form))?.data;
    if (!succeeded(body)) {
      showErrorToast('Failed, please try again');
      return { faults: rowFaults(body?.errorMessage) };
    }
    showSuccessToast('Successfully imported the clients');
    fetchClients();
    closeModal();
    return undefined;
  };
  return (
    <FileImport
      limit={t('bulkImportClient.max')}
      noFileText="Please upload the client spreadsheet"
      actions={[{ label: 'Upload & Import Clients', send: upload }]}
    >
      {t('bulkImportClient.desc')}&nbsp;
      <a href={ClientsImportTemplateFileUrl} target="_blank" rel="noopener noreferrer">
        {t('bulkImportClient.download')}
      </a>{' '}
      {t('bulkImportClient.sameFor')}
    </FileImport>
  );
}
