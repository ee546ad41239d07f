import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskBulkUploadEntry } from '@/core/types/taskBulkUploadEntry';

export const getTaskBulkUploads = (): HttpReply<TaskBulkUploadEntry[]> =>
  listOf(httpHelper.get('TaskBulkUpload'));

/** The form has one part, "file"; the server works through it later. */
export const saveTaskBulkUpload = (formData: FormData, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('TaskBulkUpload', formData, requestId);

/** The address of the uploaded file. */
export const getBulkUpload = (id: number): HttpReply<{ fileUrl?: string | null }> =>
  httpHelper.get(`TaskBulkUpload/${id}`);

export const getTaskBulkUploadsTemplate = (): HttpReply<Blob> =>
  httpHelper.get('TaskBulkUpload/Template', { responseType: 'blob' });
