/*
 * Puts the client form into a record dialog, for a new client or a stored one. The fields and the
 * status switch in the header share the values and setter of useClientForm, so a switched status
 * is sent with the other fields in one save.
 */
import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { ClientForm } from '@/core/clients/ClientForm';
import { useClientForm } from '@/core/clients/useClientForm';
import { RecordDialog } from '@/core/records/RecordDialog';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { ClientStatusSwitch } from './ClientStatusSwitch';

interface Props {
  client: Unsaved<Client>;
  onClose: () => void;
  onSaved: () => void;
}

export function ClientEditor({ client, onClose, onSaved }: Props) {
  const { t } = useTranslation();
  const switchId = useId();
  // A client without an id is new, which selects the title and both toast texts.
  const isNew = !client.id;
  const form = useClientForm(client, {
    savedText: t(isNew ? 'clients.clientCreateSuccessToast' : 'clients.ClientUpdateSuccessToast'),
    failedText: t(isNew ? 'clients.clientCreateErrorToast' : 'clients.clientUpdateErrorToast'),
    // The caller first refreshes what it shows and then takes the editor away. The dialog itself
    // is given onClose alone, so closing without a save refreshes nothing.
    onSaved: () => {
      onSaved();
      onClose();
    },
  });
  return (
    <RecordDialog
      title={isNew ? t('clients.createNewClient') : `Edit ${form.values.name}`}
      form={form}
      onClose={onClose}
      headerActions={<ClientStatusSwitch id={switchId} client={form.values} setClient={form.set} />}
    >
      <ClientForm client={form.values} setClient={form.set} saveClient={form.submit} fault={form.fault} />
    </RecordDialog>
  );
}
