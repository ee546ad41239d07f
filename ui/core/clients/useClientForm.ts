import { useRef } from 'react';
import { editClient, getEveryClient, saveClient } from '../api/clientService';
import { replySucceeded } from '../api/replyBodies';
import { inTurn } from '../http/inTurn';
import { COUNTRY_AND_STATE } from '../records/changesOf';
import { saveOverNewest } from '../records/saveOverNewest';
import { begunForms } from '../records/useBegunForm';
import { useRecordForm } from '../records/useRecordForm';
import { getUserCompanyId } from '../session/loginStore';
import type { Client } from '../types/client';
import type { Unsaved } from '../types/unsaved';

export const begunClients = begunForms<Unsaved<Client>>('clients');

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
    begun: { forms: begunClients, id: client.id },
    send: (values, opened) =>
      client.id
        ? inTurn(`client ${client.id}`, () =>
            saveOverNewest<Unsaved<Client>>(
              values,
              opened,
              () => getEveryClient(getUserCompanyId()),
              (newest) => {
                sent.current = { ...newest, clientGroupIds: newest.clientGroupIds ?? [] };
                return editClient(sent.current as Client);
              },
              [COUNTRY_AND_STATE],
            ),
          )
        : saveClient(values),
    isSaved: replySucceeded,
    ...texts,
    toastsReasons: true,
    onSaved: () => onSaved(sent.current),
  });
}
