/*
 * Offers the client, credential and contact imports in one menu and shows the chosen one in a
 * popup. A single state value links the two: a menu entry sets it, the popup renders the matching
 * import, and closing clears it. Only the client import is given a callback for after the import,
 * since it is the one that adds to the list behind the dialog.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ModalPopup } from '@/core/controls/dialogs/ModalPopup';
import { features } from '@/core/tables/features';
import { ClientBulkImport } from './ClientBulkImport';
import { ClientImportMenu } from './ClientImportMenu';
import { ClientContactBulkImport, ClientCredentialBulkImport } from './sheetImports';

/**
 * Path data for the menu icons. The coordinates must fit the box of 24 by 24 in which
 * ClientImportMenu draws them; a path made for another size would be cut off or look too small.
 */
const BUILDING = 'M5 21V4h9v17M14 9h5v12M3 21h18M8 8h3M8 12h3M8 16h3';
const KEY = 'M14.5 3.5a6 6 0 1 1-3.6 10.8L4 21v-3.5L9.7 11.8A6 6 0 0 1 14.5 3.5zM16 8h.01';
const PERSON = 'M12 4a4 4 0 1 1 0 8a4 4 0 0 1 0-8zM4.5 20.5a7.5 7.5 0 0 1 15 0';

/** The imports of clients and of what belongs to them, each in its dialog. */
export function ClientImports({ onClientsImported }: { onClientsImported: () => void }) {
  const { t } = useTranslation();
  // One value instead of three flags, so two dialogs can't be open together. Undefined means that
  // none is open.
  const [open, setOpen] = useState<'clients' | 'credentials' | 'contacts'>();
  // Shared by the popup and the import inside it, so closing by hand and closing after an import
  // end in the same state. The import is unmounted with it, and its next opening starts afresh.
  const close = () => setOpen(undefined);
  return (
    <>
      <ClientImportMenu
        label={t('common.bulkImport')}
        items={[
          {
            featureCode: features.Client,
            label: t('clients.importClients', 'Clients'),
            description: t('clients.importClientsDesc', 'Upload an Excel file of clients'),
            iconPath: BUILDING,
            onClick: () => setOpen('clients'),
          },
          {
            featureCode: features.ClientCredentials,
            label: t('clients.importCredentials', 'Credentials'),
            description: t('clients.importCredentialsDesc', 'Logins and portal passwords'),
            iconPath: KEY,
            onClick: () => setOpen('credentials'),
          },
          {
            featureCode: features.ClientContacts,
            label: t('clients.importContacts', 'Contacts'),
            description: t('clients.importContactsDesc', 'People linked to each client'),
            iconPath: PERSON,
            onClick: () => setOpen('contacts'),
          },
        ]}
      />
      {open && (
        <ModalPopup onClose={close}>
          {open === 'clients' && (
            <>
              <h2>Bulk Import Clients</h2>
              <ClientBulkImport fetchClients={onClientsImported} closeModal={close} />
            </>
          )}
          {open === 'credentials' && (
            <>
              <h2>{t('bulkImportCredentials.title', 'Bulk Import Client Credentials')}</h2>
              <ClientCredentialBulkImport closeModal={close} />
            </>
          )}
          {open === 'contacts' && (
            <>
              <h2>{t('bulkImportContacts.title', 'Bulk Import Client Contacts')}</h2>
              <ClientContactBulkImport closeModal={close} />
            </>
          )}
        </ModalPopup>
      )}
    </>
  );
}
