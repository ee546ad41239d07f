/*
 * Shows an empty client form in a side modal and saves it to the server. The typed client lives in
 * local state and is compared with its first copy to decide whether closing must ask. A refusal
 * shows its reasons and leaves the form open; a success adds the client to the shared list and
 * closes.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { saveClient } from '@/core/api/clientService';
import { ClientForm } from '@/core/clients/ClientForm';
import { showSuccessToast } from '@/core/feedback/toasts';
import { useAskBeforeClose } from '@/core/records/useAskBeforeClose';
import { isSameRecord } from '@/core/records/isSameRecord';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded, type ApiEnvelope } from '@/core/http/apiEnvelope';
import { listErrorMessages, showErrorMessages } from '@/core/http/showErrorMessages';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { Unsaved } from '@/core/types/unsaved';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { useTaskLookups } from '@/tasks/lookups/TaskBoardContext';

/**
 * A function, so the company is read when the dialog mounts and not when the module loads.
 */
const emptyClient = (): Unsaved<Client> => ({ companyId: getUserCompanyId(), name: '', priority: 'high' });

/** The reasons of a refusal: its own message, else one for each refused field. */
function reasonsOf(body: ApiEnvelope | undefined): string[] {
  // The field errors are used only when the message yields no text. Without a body the result is
  // an empty list.
  const reasons = listErrorMessages(body?.errorMessage);
  return reasons.length > 0
    ? reasons
    : Object.values(body?.errors ?? {}).map((texts) => listErrorMessages(texts).join(' '));
}

/** Adds a client without leaving the sheet. */
export function NewClientDialog({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  const { setClients } = useTaskLookups();
  const [client, setClient] = useState(emptyClient);
  // Never set again, so it remains the client as it was when the dialog opened.
  const [opened] = useState(client);
  const close = useAskBeforeClose(!isSameRecord(client, opened), onClose);
  const { busy, run } = useOneAtATime();

  const save = () =>
    void run(async () => {
      const body = (await saveClient(client))?.data;
      const saved = body?.model;
      if (!succeeded(body)) return showErrorMessages(reasonsOf(body), t('taskSheet.clientAddError'));
      showSuccessToast(t('taskSheet.clientAddSuccess'));
      // A successful answer may lack the model; the list then stays as it is and the dialog still
      // closes.
      if (saved) setClients?.((clients) => [saved, ...clients]);
      // Calls `onClose` and not `close`: the typed client still differs from `opened`, so `close`
      // would ask about changes that are already saved.
      onClose();
    });
  return (
    <>
      <SideModal title={t('taskSheet.newClient')} onClose={close} onOkClick={save} isLoading={busy}>
        <ClientForm client={client} setClient={setClient} saveClient={save} />
      </SideModal>
      {busy && <LoadingSpinner />}
    </>
  );
}
