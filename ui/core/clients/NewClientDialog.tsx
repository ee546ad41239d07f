import { useTranslation } from 'react-i18next';
import { replySucceeded } from '../api/replyBodies';
import { saveClient } from '@/core/api/clientService';
import { ClientForm } from '@/core/clients/ClientForm';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useStartedDraft } from '@/core/records/useDraft';
import { refusedField, useRefusedField } from '@/core/records/refusedField';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { begunClients, changeClient } from './useClientForm';
import { SideModal } from '@/core/controls/dialogs/SideModal';

interface Props {
  onAdded: (client: Client | undefined) => void;
  onClose: () => void;
}

export function NewClientDialog({ onAdded, onClose }: Props) {
  const { t } = useTranslation();
  const draft = useStartedDraft(begunClients, 'new', (): Unsaved<Client> => ({
    companyId: getUserCompanyId(),
    name: '',
    priority: 'high',
  }));
  const client = draft.value;
  const { fault, mark } = useRefusedField(client);
  const { busy, run } = useOneAtATime();

  const addClient = () =>
    void run(async () => {
      const reply = await draft.save({ add: saveClient, change: changeClient }, replySucceeded);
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
    <SideModal
      title={t('taskForm.newClient')}
      onClose={draft.closeWith(onClose)}
      onOkClick={addClient}
      isLoading={busy}
    >
      <ClientForm
        client={client}
        setClient={(edited) => draft.type(() => edited)}
        saveClient={addClient}
        fault={fault}
      />
    </SideModal>
  );
}
