import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, isSince } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskBulkUploadEntry } from '@/core/types/taskBulkUploadEntry';

export const getTaskBulkUploads = (): HttpReply<TaskBulkUploadEntry[]> =>
  listOf(httpHelper.get('TaskBulkUpload'));

/**
 * The form has one part, "file"; the server works through it later. It is taken once though the answer gets lost:
 * a second time would make every task twice.
 */
export const saveTaskBulkUpload = (formData: FormData): HttpReply<ApiEnvelope> => {
  const { name, size, lastModified } = formData.get('file') as File;
  return createOnce<TaskBulkUploadEntry>(['task upload', name, size, lastModified], {
    send: () => httpHelper.post('TaskBulkUpload', formData, true),
    find: async (since) => {
      const known = (await getTaskBulkUploads())?.data;
      const isSame = (one: TaskBulkUploadEntry) => one.fileName === name && isSince(one.createdDate, since);
      return known && (known.find(isSame) ?? null);
    },
  });
};

/** The address of the uploaded file. */
export const getBulkUpload = (id: number): HttpReply<{ fileUrl?: string | null }> =>
  httpHelper.get(`TaskBulkUpload/${id}`);

export const getTaskBulkUploadsTemplate = (): HttpReply<Blob> =>
  httpHelper.get('TaskBulkUpload/Template', { responseType: 'blob' });
