/*
 * Offers a client filled in from a lead and saves it through `useRecordForm`. On submit, `convert`
 * reads the lead afresh and goes on only if no client belongs to it yet. After a successful save
 * the dialog closes and the new id goes to `onCreated`; writing that id into the lead is left to
 * the caller.
 */
import { saveClient } from '@/core/api/clientService';
import { replySucceeded } from '@/core/api/replyBodies';
import { ClientForm } from '@/core/clients/ClientForm';
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import type { HttpReply } from '@/core/http/httpHelper';
import { notSavedUnread } from '@/core/http/notSavedUnread';
import { lookups } from '@/core/lookups/lookups';
import { refreshLookup } from '@/core/lookups/useLookup';
import { draftsOf } from '@/core/records/draftsOf';
import { looksSame } from '@/core/records/looksSame';
import { RecordDialog } from '@/core/records/RecordDialog';
import { COUNTRY_AND_STATE } from '@/core/records/together';
import { useRecordForm } from '@/core/records/useRecordForm';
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
  // Used twice: as the form's start and, in `convert`, as the measure of whether the user changed
  // anything. A field added here counts in both.
  const offered = {
    name: lead.name ?? '',
    email: lead.email ?? '',
    mobile: lead.mobile ?? '',
    address: lead.address ?? '',
    companyId: getUserCompanyId(),
  };
  const refuseTwice = () => {
    onClose();
    return notSavedUnread('This lead has already been converted to a client');
  };
  const convert = async (client: Unsaved<Client>, requestId: string): HttpReply<ApiEnvelope<Client>> => {
    // A lead without an id is taken as it stands. If the read brings no data, nothing is sent.
    const newest = lead.id ? (await getLead(lead.id))?.data : lead;
    if (!newest) return leadUnread(lead.id);
    // `Number(null)` is 0 and `Number(undefined)` is NaN, so neither counts as a client, while 44
    // does.
    if (Number(newest.clientId) > 0) return refuseTwice();
    // As the lead offers it, it is one client also when the dialog was closed before it was known to be stored.
    const reply = await saveClient(
      client,
      lead.id && looksSame(client, offered) ? `lead-${lead.id}` : requestId,
    );
    // A client may have been made between the read above and this save. `String()` turns a missing
    // message into 'undefined', which does not match, so the reply then goes to the form as it is.
    return String(reply?.data?.errorMessage).includes('client already exist') ? refuseTwice() : reply;
  };
  const form = useRecordForm<Unsaved<Client>, ApiEnvelope<Client>>({
    start: offered,
    drafts: convertedLeads,
    source: `lead ${lead.id}`,
    add: convert,
    isSaved: replySucceeded,
    savedText: 'Lead successfully converted to client',
    failedText: 'Failed to convert lead to client',
    toastsReasons: true,
    // The dialog closes without waiting for the lookup. A reply without a model id still closes
    // it, but `onCreated` is not called.
    onSaved: ({ data }) => {
      void refreshLookup(lookups.clients);
      onClose();
      if (data.model?.id) onCreated(data.model.id);
    },
  });
  return (
    <RecordDialog title="Convert Lead to Client" form={form} onClose={onClose}>
      <ClientForm client={form.values} setClient={form.set} saveClient={form.submit} fault={form.fault} />
    </RecordDialog>
  );
}
