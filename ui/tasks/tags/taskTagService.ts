/*
 * Turns each action on task tags into a request. Paths under tasks/tags concern the tags
 * themselves, and those under a task's id concern which tags that task carries.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, putUntilAnswered } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { Lookup } from '@/core/lookups/lookups';
import type { TaskTag, TaskTagText } from '@/core/types/taskTag';

/**
 * Picks the two editable fields, so a whole tag passed in does not send its id or anything else in
 * the body.
 */
const tagText = ({ name, colorCode }: TaskTagText): TaskTagText => ({ name, colorCode });

export const getAllTaskTags = (): HttpReply<TaskTag[]> => listOf(httpHelper.get('tasks/tags'));

/** The firm's task tags for screens that offer them; `refreshLookup(taskTags)` after a change. */
export const taskTags: Lookup<TaskTag> = { key: 'taskTags', read: getAllTaskTags };

/**
 * The request id comes from the caller, which can therefore repeat a creation under the same id.
 */
export const createTaskTag = (tag: TaskTagText, requestId: string): HttpReply<ApiEnvelope<TaskTag>> =>
  createOnce('tasks/tags', tagText(tag), requestId);

export const updateTaskTag = (tagId: number, tag: TaskTagText): HttpReply<ApiEnvelope | undefined> =>
  putUntilAnswered(`tasks/tags/${tagId}`, tagText(tag));

/** Takes the tag off every task as well. */
export const deleteTaskTag = (tagId: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`tasks/tags/${tagId}`);

export const getTaskTags = (taskId: number | string): HttpReply<TaskTag[]> =>
  listOf(httpHelper.get(`tasks/${taskId}/tags`));

export const assignTagToTask = (taskId: number, tagId: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.post(`tasks/${taskId}/tags`, { tagId });

/**
 * Parts the tag from this one task; the tag itself goes on existing.
 */
export const removeTagFromTask = (taskId: number, tagId: number): HttpReply<ApiEnvelope | undefined> =>
  httpHelper.delete(`tasks/${taskId}/tags/${tagId}`);
