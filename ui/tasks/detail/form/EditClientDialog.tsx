import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { editClient } from '@/core/api/clientService';
import { ClientForm } from '@/core/clients/ClientForm';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages } from '@/core/http/showErrorMessages';
import type { Client } from '@/core/types/client';
import { ModalPopupV2 } from '@/core/widgets/ModalPopupV2';

interface Props {
  client: Client;
  onSaved: (client: Client) => void;
  onClose: () => void;
}

export function EditClientDialog({ client: stored, onSaved, onClose }: Props) {
  const { t } = useTranslation();
  const [client, setClient] = useState(stored);
  const { run } = useOneAtATime();

  const handleEditClient = () =>
    void run(async () => {
      const body = (await editClient(client))?.data;
      if (succeeded(body)) {
        showSuccessToast(t('taskForm.clientUpdateSuccessToast'));
        onSaved(client);
      } else {
        const reason = listErrorMessages(body?.errorMessage).join(' ');
        showErrorToast(reason || t('taskForm.clientUpdateErrorToast'));
      }
    });

  return (
    <ModalPopupV2 title="Edit Client" onOkClick={handleEditClient} onCancelClick={onClose}>
      <ClientForm client={client} setClient={setClient} saveClient={handleEditClient} />
    </ModalPopupV2>
  );
}
