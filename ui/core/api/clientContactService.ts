/*
 * Reads and changes the contacts of clients and handles their bulk import. Creating goes through
 * `createOnce` with the caller's request id, while the other calls go straight to `httpHelper`.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { ClientContact, ImportSummary } from '../types/client';
import type { Unsaved } from '../types/unsaved';

export const getClientContacts = (clientId: number): HttpReply<ClientContact[]> =>
  listOf(httpHelper.get(`ClientContact?clientId=${clientId}`));

/**
 * `requestId` is passed on as given; none is made here, so the caller has to supply it.
 */
export const saveClientContact = (
  contact: Unsaved<ClientContact>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('ClientContact', contact, requestId);

/**
 * The path names no contact, so the id has to be in the body, unlike in `deleteClientContact`,
 * which puts it in the path.
 */
export const updateClientContact = (contact: ClientContact): HttpReply<ApiEnvelope> =>
  httpHelper.put('ClientContact', contact);

export const deleteClientContact = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ClientContact/${id}`);

/** Rejects on failure. */
export const downloadContactsBulkTemplate = (): HttpReply<Blob> =>
  httpHelper.get('ClientContact/bulk/template', { responseType: 'blob' }, true);

/** The form has one part, "file"; a dry run only checks it. */
export const bulkUploadClientContacts = (formData: FormData, dryRun: boolean): HttpReply<ImportSummary> =>
  httpHelper.post(`ClientContact/bulk?dryRun=${dryRun}`, formData);
