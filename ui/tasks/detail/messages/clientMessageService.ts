import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, findNew, isSince } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import { wordsOfHtml } from '@/core/text/htmlToText';
import type { ClientMessage, NewClientMessage, NewClientReminder } from '@/core/types/clientMessage';

export const getClientMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages`));

export const getClientWhatsappMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages/whatsapp`));

/** Sends the client an e-mail, and only one though the answer gets lost. */
export const SaveTaskMessages = (message: NewClientMessage): HttpReply<ApiEnvelope> =>
  createOnce<ClientMessage>(message, {
    send: () => httpHelper.post('Tasks/clientmessages', message, true),
    find: async (since) => {
      const sent = (await getClientMessages(message.taskId))?.data;
      const isSame = (one: ClientMessage) =>
        one.messageTitle === message.title &&
        wordsOfHtml(one.messageBody) === wordsOfHtml(message.body) &&
        isSince(one.sendOn, since);
      return sent && (sent.find(isSame) ?? null);
    },
  });

/** Schedules a reminder, and only one though the answer gets lost. `known` are the e-mails there are. */
export const saveClientReminder = (
  request: NewClientReminder,
  known?: readonly ClientMessage[],
): HttpReply<ApiEnvelope> =>
  createOnce<ClientMessage>(['reminder', request], {
    send: () => httpHelper.post('Tasks/clientreminder', request, true),
    known,
    find: async (_since, before) =>
      findNew(
        (await getClientMessages(request.taskId))?.data,
        before,
        ({ messageTitle }) => messageTitle === request.title,
      ),
  });
