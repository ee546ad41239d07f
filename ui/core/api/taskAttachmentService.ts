import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, isSince } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskAttachment, TaskAttachmentFile } from '@/core/types/taskAttachment';

/** Stores a file, and only once though the answer gets lost. The form has one part, "file". */
export const saveAttachment = (
  formData: FormData,
  taskId: number,
): HttpReply<ApiEnvelope<TaskAttachmentFile>> => {
  const { name, size, lastModified } = formData.get('file') as File;
  return createOnce<TaskAttachmentFile>(['document', taskId, name, size, lastModified], {
    send: () => httpHelper.post(`TaskAttachment?taskId=${taskId}`, formData, true),
    find: async (since) => {
      const known = (await getTaskAttachments(taskId))?.data;
      const isSame = (one: TaskAttachment) => one.fileName === name && isSince(one.createdDate, since);
      return known && (known.findLast(isSame) ?? null);
    },
  });
};

export const getTaskAttachments = (taskId: number): HttpReply<TaskAttachment[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/TaskAttachments`));

export const getTaskAttachment = (id: number): HttpReply<ApiEnvelope<TaskAttachmentFile>> =>
  httpHelper.get(`TaskAttachment/${id}`);

/** An accepted deletion may come without a body. */
export const deleteAttachment = (id: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`TaskAttachment/${id}`);
