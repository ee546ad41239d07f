import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import type { MasterTaskStatus, TaskStatus } from '@/core/types/taskStatus';

/** As the form holds it: a stage that was chosen there is text, and untouched fields are absent. */
export type EditedTaskStatus = Omit<Partial<TaskStatus>, 'masterId'> & { masterId?: number | string };

export const getAllTaskStatus = (): HttpReply<TaskStatus[]> => httpHelper.get('TaskStatus');

export const getAllMasterTaskStatus = (): HttpReply<MasterTaskStatus[]> =>
  httpHelper.get('TaskStatus/master');

export const saveTaskStatus = (status: EditedTaskStatus): HttpReply<ApiEnvelope> =>
  httpHelper.post('TaskStatus', status);

export const editTaskStatus = (status: EditedTaskStatus): HttpReply<ApiEnvelope> =>
  httpHelper.put('TaskStatus', status);
