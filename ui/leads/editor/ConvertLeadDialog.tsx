import { replySucceeded } from '@/core/api/replyBodies';
import { ClientForm } from '@/core/clients/ClientForm';
import { changeClient } from '@/core/clients/useClientForm';
import { SideModal } from '@/core/controls/dialogs/SideModal';
import { showErrorToast, showSuccessToast } from '@/core/feedback/toasts';
import { saveClient } from '@/core/api/clientService';
import { useOneAtATime } from '@/core/hooks/useOneAtATime';
import { succeeded } from '@/core/http/apiEnvelope';
import { showErrorMessages } from '@/core/http/showErrorMessages';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { COUNTRY_AND_STATE } from '@/core/records/together';
import { refusedField, useRefusedField } from '@/core/records/refusedField';
import { draftsOf } from '@/core/records/draftsOf';
import { useStartedDraft } from '@/core/records/useDraft';
import { getUserCompanyId } from '@/core/session/loginStore';
import type { Client } from '@/core/types/client';
import type { Lead } from '@/core/types/lead';
import type { Unsaved } from '@/core/types/unsaved';

import { getLead, leadUnread } from '../leadService';

const convertedLeads = draftsOf<Unsaved<Client>>('convertedLeads', { together: [COUNTRY_AND_STATE] });

interface Props {
  lead: Lead;
  onCreated: (clientId: number) => void;
  onClose: () => void;
}

/** Makes a client of the lead; the user completes it first. */
export function ConvertLeadDialog({ lead, onCreated, onClose }: Props) {
  const draft = useStartedDraft(convertedLeads, `lead ${lead.id}`, (): Unsaved<Client> => ({
    name: lead.name ?? '',
    email: lead.email ?? '',
    mobile: lead.mobile ?? '',
    address: lead.address ?? '',
    companyId: getUserCompanyId(),
  }));
  const client = draft.value;
  const { fault, mark } = useRefusedField(client);
  const { busy, run } = useOneAtATime();

  const refuseTwice = () => {
    onClose();
    showErrorToast('This lead has already been converted to a client');
  };
  const convert = () =>
    void run(async () => {
      const newest = lead.id ? (await getLead(lead.id))?.data : lead;
      if (!newest) return showErrorMessages((await leadUnread(lead.id)).data.errorMessage);
      if (Number(newest.clientId) > 0) return refuseTwice();
      const body = (await draft.save({ add: saveClient, change: changeClient }, replySucceeded))?.data;
      if (succeeded(body)) {
        void refreshLookup(lookups.clients);
        showSuccessToast('Lead successfully converted to client');
        onClose();
        if (body?.model?.id) onCreated(body.model.id);
        return;
      }
      mark(refusedField(body));
      Object.values(body?.errors ?? {}).forEach((texts) => showErrorToast([texts].flat().join(' ')));
      const reason = body?.errorMessage;
      if (typeof reason === 'string' && reason.includes('client already exist')) refuseTwice();
      else showErrorMessages(reason, 'Failed to convert lead to client');
    });

  return (
    <SideModal
      title="Convert Lead to Client"
      isLoading={busy}
      onOkClick={convert}
      onClose={draft.closeWith(onClose)}
    >
      <ClientForm
        client={client}
        setClient={(next) => draft.type(() => next)}
        saveClient={convert}
        fault={fault}
      />
    </SideModal>
  );
}
