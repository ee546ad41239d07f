/*
 * Reads, creates and deletes the risks of a task over HTTP, handing the replies to the caller to
 * judge.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskRiskEntry, TaskRiskText } from '@/core/types/taskRiskEntry';

export const getTaskRisks = (taskId: number): HttpReply<TaskRiskEntry[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/risk`));

/**
 * The task id travels in the body beside the risk's fields, unlike in the read, where it is part
 * of the path.
 */
export const createTaskRisk = (
  taskId: number,
  risk: TaskRiskText,
  requestId: string,
): HttpReply<ApiEnvelope<TaskRiskEntry>> => createOnce('Tasks/risk', { taskId, ...risk }, requestId);

export const deleteTaskRisk = (riskId: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`Tasks/risk/${riskId}`);
