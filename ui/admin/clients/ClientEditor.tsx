import { useId } from 'react';
import { useTranslation } from 'react-i18next';
import { editClient, getEveryClient, saveClient } from '@/core/api/clientService';
import { replySucceeded } from '@/core/api/replyBodies';
import { ClientForm } from '@/core/clients/ClientForm';
import { RecordDialog } from '@/core/records/RecordDialog';
import { saveOverNewest } from '@/core/records/saveOverNewest';
import { useRecordForm } from '@/core/records/useRecordForm';
import { getUserCompanyId } from '@/core/session/loginStore';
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
  const isNew = !client.id;
  const form = useRecordForm<Unsaved<Client>>({
    start: client,
    send: (values) =>
      isNew
        ? saveClient(values)
        : saveOverNewest<Unsaved<Client>>(
            values,
            client,
            () => getEveryClient(getUserCompanyId()),
            (newest) => editClient({ ...newest, clientGroupIds: newest.clientGroupIds ?? [] } as Client),
          ),
    isSaved: replySucceeded,
    savedText: t(isNew ? 'clients.clientCreateSuccessToast' : 'clients.ClientUpdateSuccessToast'),
    failedText: t(isNew ? 'clients.clientCreateErrorToast' : 'clients.clientUpdateErrorToast'),
    toastsReasons: true,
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
