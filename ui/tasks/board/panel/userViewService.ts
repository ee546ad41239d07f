/*
 * Reads, creates and deletes saved views through the UserViews endpoint.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { UserView } from './userView';

export const getUserViews = (page: string): HttpReply<UserView[]> =>
  listOf(httpHelper.get(`UserViews/${page}`));

/**
 * The caller supplies the request id and must reuse it when repeating the same view, so that the
 * repeat can be recognised; a changed view needs another.
 */
export const createUserView = (view: UserView, requestId: string): HttpReply<ApiEnvelope> =>
  createOnce('UserViews', view, requestId);

export const deleteUserView = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`UserViews/${id}`);
