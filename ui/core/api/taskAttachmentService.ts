/*
 * Uploads, reads and deletes the files attached to a task. The upload's body is the form itself,
 * so the task's id travels in the query.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskAttachment, TaskAttachmentFile } from '@/core/types/taskAttachment';

/** The form has one part, "file". */
export const saveAttachment = (
  formData: FormData,
  taskId: number,
  requestId: string,
): HttpReply<ApiEnvelope<TaskAttachmentFile>> =>
  createOnce(`TaskAttachment?taskId=${taskId}`, formData, requestId);

export const getTaskAttachments = (taskId: number): HttpReply<TaskAttachment[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/TaskAttachments`));

/**
 * Takes the attachment's own id, not the task's, and gives the envelope just as `httpHelper`
 * returns it, without `listOf`.
 */
export const getTaskAttachment = (id: number): HttpReply<ApiEnvelope<TaskAttachmentFile>> =>
  httpHelper.get(`TaskAttachment/${id}`);

/** An accepted deletion may come without a body. */
export const deleteAttachment = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`TaskAttachment/${id}`);
