import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { createOnce, findNew } from '@/core/http/createOnce';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';
import type { UserView } from './userView';

export const getUserViews = (page: string): HttpReply<UserView[]> =>
  listOf(httpHelper.get(`UserViews/${page}`));

/** Saves a view, and only one though the answer gets lost; `known` are those there are. */
export const createUserView = (
  payload: UserView,
  known: readonly UserView[] | undefined,
): HttpReply<ApiEnvelope> =>
  createOnce<UserView>(payload, {
    send: () => httpHelper.post('UserViews', payload, true),
    known,
    find: async (_since, before) =>
      findNew(
        (await getUserViews(payload.pageName))?.data,
        before,
        ({ viewName, config }) => viewName === payload.viewName && config === payload.config,
      ),
  });

export const deleteUserView = (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`UserViews/${id}`);
