/*
 * Reads the list of issues with a plain get and sends a new one through createOnce, which gets the
 * caller's request id along with the form's parts.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import type { ReportedIssue } from '@/core/types/reportedIssue';

export const getMyIssues = (): HttpReply<ApiEnvelope<ReportedIssue[]>> => httpHelper.get('Issues/mine');

/** The form's parts: "title", "description", "issueCategory" and one image as "attachments". */
export const createIssue = (
  formData: FormData,
  requestId: string,
): HttpReply<ApiEnvelope<Pick<ReportedIssue, 'issueCode'>>> => createOnce('Issues', formData, requestId);
