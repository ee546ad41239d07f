import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { UserView } from './userView';

export const getUserViews = (page: string): HttpReply<UserView[]> =>
  listOf(httpHelper.get(`UserViews/${page}`));

export const createUserView = (payload: UserView): HttpReply<ApiEnvelope> =>
  httpHelper.post('UserViews', payload);

export const deleteUserView = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`UserViews/${id}`);
