/*
 * Ties the general record form to the client service. A new client is added directly; a known one
 * is changed on top of its newest listed record, with changes to the same client queued under one
 * key. Either way the caller gets the client out of the reply's envelope.
 */
import { editClient, getEveryClient, saveClient } from '../api/clientService';
import { replySucceeded } from '../api/replyBodies';
import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { inTurn } from '../http/inTurn';
import { COUNTRY_AND_STATE } from '../records/together';
import { changeListed } from '../records/changeListed';
import { draftsOf } from '../records/draftsOf';
import type { Lay } from '../records/useDraft';
import { useRecordForm } from '../records/useRecordForm';
import { getUserCompanyId } from '../session/loginStore';
import type { Client } from '../types/client';
import type { Unsaved } from '../types/unsaved';

const begunClients = draftsOf<Unsaved<Client>>('clients', {
  together: [COUNTRY_AND_STATE],
});

interface Options {
  savedText: string;
  failedText: string;
  /** Receives the client as it was stored, if the server gives a new one back. */
  onSaved: (client?: Client) => void;
}

const changeClient = (id: number, lay: Lay<Unsaved<Client>>): HttpReply<ApiEnvelope<Client>> =>
  inTurn(`client ${id}`, async () => {
    // Filled by `edit` and read after the reply, so that the result can carry the record as it was
    // sent.
    let sent: Client | undefined;
    const edit = (newest: Client) => {
      // Missing groups go out as an empty list.
      sent = { ...newest, clientGroupIds: newest.clientGroupIds ?? [] };
      return editClient(sent);
    };
    const reply = await changeListed(() => getEveryClient(getUserCompanyId()), edit)(id, lay);
    // The sent record takes the place of the reply's `model`. An absent reply is passed on
    // untouched.
    return reply && { ...reply, data: { ...reply.data, model: sent } };
  });

/** The form of one client, new or known. */
export function useClientForm(client: Unsaved<Client>, { onSaved, ...texts }: Options) {
  return useRecordForm<Unsaved<Client>, ApiEnvelope<Client>>({
    start: client,
    drafts: begunClients,
    add: saveClient,
    change: changeClient,
    isSaved: replySucceeded,
    ...texts,
    toastsReasons: true,
    onSaved: ({ data }) => onSaved(data.model),
  });
}
