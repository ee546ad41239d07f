/*
 * Reads and changes the credentials kept for clients and handles their bulk import, with the same
 * division as for contacts: `createOnce` for a new record, `httpHelper` directly for the rest.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { ClientCredential, ImportSummary } from '../types/client';
import type { Unsaved } from '../types/unsaved';

export const getClientCredentials = (clientId: number): HttpReply<ClientCredential[]> =>
  listOf(httpHelper.get(`ClientCredentialManager?clientId=${clientId}`));

/**
 * Takes one credential per call, despite the plural name. The caller provides the request id that
 * `createOnce` receives.
 */
export const saveClientCredentials = (
  credential: Unsaved<ClientCredential>,
  requestId: string,
): HttpReply<ApiEnvelope> => createOnce('ClientCredentialManager', credential, requestId);

/**
 * Sends the whole credential, and its id travels in the body only, because the path is the same
 * for every record.
 */
export const editClientCredentials = (credential: ClientCredential): HttpReply<ApiEnvelope> =>
  httpHelper.put('ClientCredentialManager', credential);

/**
 * Needs only the credential's own id; the client it belongs to is not part of the request.
 */
export const deleteClientCredentials = (id: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`ClientCredentialManager/${id}`);

/** Rejects on failure. */
export const downloadCredentialsBulkTemplate = (): HttpReply<Blob> =>
  httpHelper.get('ClientCredentialManager/bulk/template', { responseType: 'blob' }, true);

/** The form has one part, "file"; a dry run only checks it. */
export const bulkUploadClientCredentials = (formData: FormData, dryRun: boolean): HttpReply<ImportSummary> =>
  httpHelper.post(`ClientCredentialManager/bulk?dryRun=${dryRun}`, formData);
