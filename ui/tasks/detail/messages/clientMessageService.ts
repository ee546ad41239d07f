import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { ClientMessage, NewClientMessage, NewClientReminder } from '@/core/types/clientMessage';

export const getClientMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages`));

export const getClientWhatsappMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages/whatsapp`));

export const SaveTaskMessages = (message: NewClientMessage): HttpReply<ApiEnvelope> =>
  httpHelper.post('Tasks/clientmessages', message);

export const saveClientReminder = (request: NewClientReminder): HttpReply<ApiEnvelope> =>
  httpHelper.post('Tasks/clientreminder', request);
