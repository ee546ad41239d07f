import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { editClient, getEveryClient } from '@/core/api/clientService';
import { ClientForm } from '@/core/clients/ClientForm';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { isSameRecord } from '@/core/records/isSameRecord';
import { refusedField, useRefusedField } from '@/core/records/refusedField';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import { ModalPopupV2 } from '@/core/controls/dialogs/ModalPopupV2';
import { changesOf } from '@/core/records/changesOf';

interface Props {
  client: Client;
  onSaved: (client: Client) => void;
  onClose: () => void;
}

/**
 * The client with what was changed here. The whole record is sent, and the list it was taken from may be
 * hours old: what colleagues have changed since then comes from the server.
 */
async function withNewest(client: Client, stored: Client): Promise<Client | undefined> {
  const clients = (await getEveryClient(getUserCompanyId()))?.data;
  if (!clients) return undefined;
  const newest = clients.find(({ id }) => id === client.id);
  return newest ? { ...newest, ...changesOf(client, stored) } : client;
}

export function EditClientDialog({ client: stored, onSaved, onClose }: Props) {
  const { t } = useTranslation();
  const [client, setClient] = useState(stored);
  const close = useAskBeforeClose(!isSameRecord(client, stored), onClose);
  const { fault, mark } = useRefusedField(client);
  const { busy, run } = useOneAtATime();

  const handleEditClient = () =>
    void run(async () => {
      const edited = await withNewest(client, stored);
      if (!edited) return showErrorToast(t('common.notSavedUnread'));
      const body = (await editClient(edited))?.data;
      if (succeeded(body)) {
        showSuccessToast(t('taskForm.clientUpdateSuccessToast'));
        onSaved(edited);
      } else {
        mark(refusedField(body));
        const reasons = listErrorMessages(body?.errorMessage ?? body?.errors);
        showErrorToast(reasons.join(' ') || t('taskForm.clientUpdateErrorToast'));
      }
    });

  return (
    <ModalPopupV2
      title={t('clients.editClient')}
      isLoading={busy}
      onOkClick={handleEditClient}
      onCancelClick={close}
    >
      <ClientForm client={client} setClient={setClient} saveClient={handleEditClient} fault={fault} />
    </ModalPopupV2>
  );
}
