/*
 * Sets up the shared TemplateImport for clients by handing it the upload call, the template's
 * address and the texts, while keeping no state of its own. The two callbacks stay separate: one
 * goes in as what to run after an import, the other as the way to close the dialog.
 */
import { useTranslation } from 'react-i18next';
import { TemplateImport } from '@/core/files/TemplateImport';
import { importClients } from '@/core/files/upload';
import { ClientsImportTemplateFileUrl } from '@/core/settings';

interface Props {
  /** Reads the list behind the dialog again. */
  fetchClients: () => void;
  closeModal: () => void;
}

export function ClientBulkImport({ fetchClients, closeModal }: Props) {
  const { t } = useTranslation();
  return (
    <TemplateImport
      send={importClients}
      onImported={fetchClients}
      closeModal={closeModal}
      templateUrl={ClientsImportTemplateFileUrl}
      texts={{
        about: t('bulkImportClient.desc'),
        template: t('bulkImportClient.download'),
        aboutEnd: t('bulkImportClient.sameFor'),
        limit: t('bulkImportClient.max'),
        noFile: 'Please upload the client spreadsheet',
        upload: 'Upload & Import Clients',
        done: 'Successfully imported the clients',
        failed: t('bulkImportLead.errorToast'),
      }}
    />
  );
}
