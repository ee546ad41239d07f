/*
 * Reads the messages of a task, with a separate path for WhatsApp, and posts new messages and
 * reminders. The posting paths hold no task id, so whatever identifies the task has to be in the
 * body.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import type { ClientMessage, NewClientMessage, NewClientReminder } from '../types/clientMessage';

export const getClientMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  httpHelper.get(`Tasks/${taskId}/clientmessages`);

export const getClientWhatsappMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  httpHelper.get(`Tasks/${taskId}/clientmessages/whatsapp`);

export const SaveTaskMessages = (message: NewClientMessage): HttpReply<ApiEnvelope> =>
  httpHelper.post('Tasks/clientmessages', message);

export const saveClientReminder = (request: NewClientReminder): HttpReply<ApiEnvelope> =>
  httpHelper.post('Tasks/clientreminder', request);
