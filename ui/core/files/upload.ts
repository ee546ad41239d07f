import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, postOnce } from '../http/createOnce';
import type { HttpReply } from '../http/httpHelper';

/** One text in `errors` for each refused row. */
export interface LeadImportReply {
  success?: boolean;
  errors?: string[];
  /** Headings that the server doesn't know. */
  unreadColumns?: string[];
  message?: string;
  /** Why a whole file was refused. */
  errorMessage?: string;
}

/** Rows that were there already are skipped. */
export interface WholeImportReply extends ApiEnvelope {
  created?: number;
  skipped?: number;
  /** Headings that the server doesn't know. */
  unreadColumns?: string[];
}

/** Each form has one part, "file": the chosen workbook. */
export const importClients = (formData: FormData, requestId: string): HttpReply<WholeImportReply> =>
  createOnce('fileupload/clients', formData, requestId);

/** A refused import rejects, with its reasons in the reply's body. */
export const importLeads = (formData: FormData, requestId: string): HttpReply<LeadImportReply> =>
  postOnce('fileupload/leads', formData, requestId);

export const importAssetRegister = (formData: FormData, requestId: string): HttpReply<WholeImportReply> =>
  createOnce('fileupload/assetregister', formData, requestId);
