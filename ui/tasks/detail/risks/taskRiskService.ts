import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, isSince } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { TaskRiskEntry, TaskRiskText } from '@/core/types/taskRiskEntry';

export const getTaskRisks = (taskId: number): HttpReply<TaskRiskEntry[]> =>
  listOf(httpHelper.get(`Tasks/${taskId}/risk`));

/** Adds a risk, and only one though the answer gets lost. */
export const createTaskRisk = (
  taskId: number,
  riskData: TaskRiskText,
): HttpReply<ApiEnvelope<TaskRiskEntry>> => {
  const entry = { taskId, ...riskData };
  return createOnce<TaskRiskEntry>(entry, {
    send: () => httpHelper.post('Tasks/risk', entry, true),
    find: async (since) => {
      const known = (await getTaskRisks(taskId))?.data;
      const isSame = ({ risk, impact, createdDate }: TaskRiskEntry) =>
        risk === riskData.risk && impact === riskData.impact && isSince(createdDate, since);
      return known && (known.find(isSame) ?? null);
    },
  });
};

export const deleteTaskRisk = (riskId: number): HttpReply<ApiEnvelope> =>
  httpHelper.delete(`Tasks/risk/${riskId}`);
