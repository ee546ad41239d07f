/*
 * Requests for the comments of a task: reading them, storing a new one and uploading a recording.
 * A voice note takes two steps, as the upload stores only the sound.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { createOnce } from '@/core/http/createOnce';
import { listOf } from '@/core/http/promised';
import { getUserName } from '@/core/session/loginStore';
import type { AudioUploadReply, NewTaskComment, TaskComment } from '@/core/types/taskComment';

export const getTaskComments = (taskId: number): HttpReply<TaskComment[]> =>
  listOf(httpHelper.get(`task/${taskId}/Comments`));

/**
 * The caller chooses `requestId`; another try at the same comment has to bring the same one.
 */
export const saveTaskComment = (comment: NewTaskComment, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('taskComments', comment, requestId);

/** Stores a recording; its address then becomes an audio comment. */
export function uploadAudioComment(audioBlob: Blob, taskId: number): HttpReply<AudioUploadReply> {
  const formData = new FormData();
  // The clock's milliseconds keep recordings that one user uploads at different moments apart.
  formData.append('file', audioBlob, `${getUserName()}-${Date.now()}.wav`);
  return httpHelper.post(`TaskComments/audio/upload?taskId=${taskId}`, formData);
}
