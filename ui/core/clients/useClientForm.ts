import { useRef } from 'react';
import { editClient, getEveryClient, saveClient } from '../api/clientService';
import { replySucceeded } from '../api/replyBodies';
import { inTurn } from '../http/inTurn';
import { COUNTRY_AND_STATE } from '../records/changesOf';
import { changeListed } from '../records/changeListed';
import { draftsOf } from '../records/useDraft';
import { useRecordForm } from '../records/useRecordForm';
import { getUserCompanyId } from '../session/loginStore';
import type { Client } from '../types/client';
import type { Unsaved } from '../types/unsaved';

export const begunClients = draftsOf<Unsaved<Client>>('clients', {
  together: [COUNTRY_AND_STATE],
});

interface Options {
  savedText: string;
  failedText: string;
  /** Receives a changed client as it was stored. */
  onSaved: (client: Unsaved<Client>) => void;
}

/** The form of one client, new or known. */
export function useClientForm(client: Unsaved<Client>, { onSaved, ...texts }: Options) {
  const sent = useRef(client);
  return useRecordForm<Unsaved<Client>>({
    start: client,
    begun: { drafts: begunClients, id: client.id },
    send: (values, lay) =>
      client.id
        ? inTurn(`client ${client.id}`, () =>
            changeListed<Unsaved<Client>>(
              client.id,
              lay,
              () => getEveryClient(getUserCompanyId()),
              (newest) => {
                sent.current = { ...newest, clientGroupIds: newest.clientGroupIds ?? [] };
                return editClient(sent.current as Client);
              },
            ),
          )
        : saveClient(values),
    isSaved: replySucceeded,
    ...texts,
    toastsReasons: true,
    onSaved: () => onSaved(sent.current),
  });
}
