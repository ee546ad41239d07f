/*
 * Opens the shared client form in a small dialog, filled from the given client. The form object
 * made by useClientForm feeds both the dialog frame and the fields, so they work on the same
 * values.
 */
import { useTranslation } from 'react-i18next';
import { ClientForm } from '@/core/clients/ClientForm';
import { useClientForm } from '@/core/clients/useClientForm';
import { RecordDialog } from '@/core/records/RecordDialog';
import type { Client } from '@/core/types/client';

interface Props {
  client: Client;
  onSaved: (client: Client) => void;
  onClose: () => void;
}

export function EditClientDialog({ client, onSaved, onClose }: Props) {
  const { t } = useTranslation();
  const form = useClientForm(client, {
    savedText: t('taskForm.clientUpdateSuccessToast'),
    failedText: t('taskForm.clientUpdateErrorToast'),
    // If the save hands back no client, the caller gets the one passed in, without the edits.
    onSaved: (saved) => onSaved(saved ?? client),
  });
  return (
    <RecordDialog title={t('clients.editClient')} form={form} onClose={onClose} isSmall>
      <ClientForm client={form.values} setClient={form.set} saveClient={form.submit} fault={form.fault} />
    </RecordDialog>
  );
}
