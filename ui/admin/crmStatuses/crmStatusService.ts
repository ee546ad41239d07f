import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { CrmStatus } from '@/core/types/crmStatus';

export const getAllCrmStatus = (): HttpReply<CrmStatus[]> => listOf(httpHelper.get('CrmStatus'));

export const saveCrmStatus = (status: CrmStatus, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('CrmStatus', status, requestId);

export const editCrmStatus = (status: CrmStatus): HttpReply<ApiEnvelope> =>
  httpHelper.put('CrmStatus', status);

/** For a status that moves in the order. */
export const updateCrmStatus = editCrmStatus;

export const deleteCrmStatus = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`CrmStatus/${id}`);
