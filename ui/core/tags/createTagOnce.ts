import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce, holdsEntered } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { TaskTag, TaskTagText } from '../types/taskTag';

/** Adds a tag to those at the address, and only one though the answer gets lost. */
export const createTagOnce = (
  address: string,
  { name, colorCode }: TaskTagText,
): HttpReply<ApiEnvelope<TaskTag>> =>
  createOnce<TaskTag>([address, name, colorCode], {
    send: () => httpHelper.post(address, { name, colorCode }, true),
    find: async () => {
      const known = (await listOf<TaskTag>(httpHelper.get(address)))?.data;
      return known && (known.find(holdsEntered<TaskTag>({ name, colorCode }, ['name', 'colorCode'])) ?? null);
    },
  });
