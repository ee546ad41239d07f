/*
 * Reads a task's e-mail and WhatsApp messages and posts new e-mails and reminders. The reads pass
 * their reply through listOf. The two posts go through createOnce with a request id that the
 * caller supplies, and the caller must pass the same id again when it repeats an attempt whose
 * outcome is unknown.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { ClientMessage, NewClientMessage, NewClientReminder } from '@/core/types/clientMessage';

export const getClientMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages`));

export const getClientWhatsappMessages = (taskId: number): HttpReply<ClientMessage[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/clientmessages/whatsapp`));

/** Sends the client an e-mail. */
export const SaveTaskMessages = (message: NewClientMessage, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Tasks/clientmessages', message, requestId);

/** Schedules a reminder. */
export const saveClientReminder = (request: NewClientReminder, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('Tasks/clientreminder', request, requestId);
