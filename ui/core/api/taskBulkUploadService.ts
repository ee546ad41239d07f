/*
 * Sends a file of tasks for bulk upload, and reads the uploads, a single one of them or the
 * template.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import type { TaskBulkUpload } from '../types/taskAttachment';

export const getTaskBulkUploads = (): HttpReply<TaskBulkUpload[]> => httpHelper.get('TaskBulkUpload');

/** The form has one part, "file"; the server works through it later. */
export const saveTaskBulkUpload = (formData: FormData): HttpReply<ApiEnvelope> =>
  httpHelper.post('TaskBulkUpload', formData);

export const getBulkUpload = (id: number): HttpReply<TaskBulkUpload> =>
  httpHelper.get(`TaskBulkUpload/${id}`);

/**
 * Without `responseType: 'blob'` axios would decode the reply as text, and a binary file would not
 * survive that.
 */
export const getTaskBulkUploadsTemplate = (): HttpReply<Blob> =>
  httpHelper.get('TaskBulkUpload/Template', { responseType: 'blob' });
