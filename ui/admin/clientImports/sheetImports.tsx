/*
 * Fits ClientSheetImport to two kinds of sheet, client credentials and client contacts, by pairing
 * each with its description, template name, download and upload. Checking, reporting and closing
 * are left to ClientSheetImport. The upload functions are passed on as they are, so they must
 * accept the form and the dry-run flag in that order.
 */
import { useTranslation } from 'react-i18next';
import { bulkUploadClientContacts, downloadContactsBulkTemplate } from '@/core/api/clientContactService';
import {
  bulkUploadClientCredentials,
  downloadCredentialsBulkTemplate,
} from '@/core/api/clientCredentialService';
import { ClientSheetImport } from './ClientSheetImport';

export function ClientCredentialBulkImport({ closeModal }: { closeModal: () => void }) {
  const { t } = useTranslation();
  return (
    <ClientSheetImport
      description={t(
        'bulkImportCredentials.desc',
        'Add credentials for many clients at once from an Excel sheet. Pick GST, Income Tax, MCA or Others in the Portal column.',
      )}
      templateFileName="ClientCredentialsTemplate.xlsx"
      downloadTemplate={downloadCredentialsBulkTemplate}
      upload={bulkUploadClientCredentials}
      closeModal={closeModal}
    />
  );
}

/**
 * The download and upload must belong to the same kind of record, since the sheet filled in from
 * the one is read by the other.
 */
export function ClientContactBulkImport({ closeModal }: { closeModal: () => void }) {
  const { t } = useTranslation();
  return (
    <ClientSheetImport
      description={t('bulkImportContacts.desc', 'Add contacts for many clients at once from an Excel sheet.')}
      templateFileName="ClientContactsTemplate.xlsx"
      downloadTemplate={downloadContactsBulkTemplate}
      upload={bulkUploadClientContacts}
      closeModal={closeModal}
    />
  );
}
