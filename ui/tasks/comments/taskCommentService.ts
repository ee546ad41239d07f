import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { createOnce, isSince } from '@/core/http/createOnce';
import { listOf } from '@/core/http/promised';
import { getUserName } from '@/core/session/loginStore';
import type { AudioUploadReply, NewTaskComment, TaskComment } from '@/core/types/taskComment';

export const getTaskComments = (taskId: number): HttpReply<TaskComment[]> =>
  listOf(httpHelper.get(`task/${taskId}/Comments`));

/** Adds a comment, and only one though the answer gets lost. */
export const saveTaskComment = (comment: NewTaskComment): HttpReply<ApiEnvelope> => {
  const { createdDate: _now, ...content } = comment;
  return createOnce(content, {
    send: () => httpHelper.post('taskComments', comment, true),
    find: async (since) => {
      const known = (await getTaskComments(comment.taskId))?.data;
      const isSame = (one: TaskComment) =>
        one.comment === comment.comment &&
        one.commentedBy === comment.commentedBy &&
        isSince(one.createdDate, since);
      return known && (known.find(isSame) ?? null);
    },
  });
};

/** Stores a recording; its address then becomes an audio comment. */
export function uploadAudioComment(audioBlob: Blob, taskId: number): HttpReply<AudioUploadReply> {
  const formData = new FormData();
  formData.append('file', audioBlob, `${getUserName()}-${Date.now()}.wav`);
  return httpHelper.post(`TaskComments/audio/upload?taskId=${taskId}`, formData);
}
