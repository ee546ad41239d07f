import { useTranslation } from 'react-i18next';
import { replySucceeded } from '../api/replyBodies';
import { saveClient } from '@/core/api/clientService';
import { ClientForm } from '@/core/clients/ClientForm';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { useBegunValues } from '@/core/records/useBegunForm';
import { refusedField, useRefusedField } from '@/core/records/refusedField';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { begunClients } from './useClientForm';
import { SideModal } from '@/core/controls/dialogs/SideModal';

interface Props {
  onAdded: (client: Client | undefined) => void;
  onClose: () => void;
}

export function NewClientDialog({ onAdded, onClose }: Props) {
  const { t } = useTranslation();
  const draft = useBegunValues<Unsaved<Client>>({ forms: begunClients }, () => ({
    companyId: getUserCompanyId(),
    name: '',
    priority: 'high',
  }));
  const { values: client, setValues: setClient } = draft;
  const close = useAskBeforeClose(draft.isChanged, onClose);
  const { fault, mark } = useRefusedField(client);
  const { busy, run } = useOneAtATime();

  const addClient = () =>
    void run(async () => {
      const reply = await draft.send(() => saveClient(client), replySucceeded);
      const body = reply?.data;
      if (succeeded(body)) {
        showSuccessToast(t('taskForm.clientAddSuccessToast'));
        onAdded(body?.model);
        return;
      }
      mark(refusedField(body));
      const reasons = [body?.errorMessage, ...(body?.errorMessage ? [] : Object.values(body?.errors ?? {}))]
        .map((messages) => listErrorMessages(messages).join(' '))
        .filter(Boolean);
      showErrorMessages(reasons, t('taskForm.createClientErrorToast'));
    });

  return (
    <SideModal title={t('taskForm.newClient')} onClose={close} onOkClick={addClient} isLoading={busy}>
      <ClientForm client={client} setClient={setClient} saveClient={addClient} fault={fault} />
    </SideModal>
  );
}
