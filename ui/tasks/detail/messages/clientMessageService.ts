import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import { wordsOfHtml } from '@/core/text/htmlToText';
import type { ClientMessage, NewClientMessage, NewClientReminder } from '@/core/types/clientMessage';

export const getClientMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages`));

export const getClientWhatsappMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages/whatsapp`));

/** A message names its texts differently, and not its client. */
const asListed = {
  title: ({ messageTitle }: ClientMessage) => messageTitle,
  clienId: null,
  clientId: null,
};

/** Sends the client an e-mail. */
export const SaveTaskMessages = (message: NewClientMessage): HttpReply<ApiEnvelope> =>
  createOnce<ClientMessage>('Tasks/clientmessages', message, {
    list: `Tasks/${message.taskId}/clientmessages`,
    shownAs: {
      ...asListed,
      // The server may write its HTML anew.
      body: ({ messageBody }) =>
        wordsOfHtml(messageBody) === wordsOfHtml(message.body) ? message.body : messageBody,
    },
  });

/** Schedules a reminder. */
export const saveClientReminder = (request: NewClientReminder): HttpReply<ApiEnvelope> =>
  createOnce<ClientMessage>('Tasks/clientreminder', request, {
    list: `Tasks/${request.taskId}/clientmessages`,
    shownAs: asListed,
  });
