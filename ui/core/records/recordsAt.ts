import type { ApiEnvelope } from '../http/apiEnvelope';
import { createOnce } from '../http/createOnce';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import { listOf } from '../http/promised';
import type { Unsaved } from '../types/unsaved';
import { changeListed } from './changeListed';

/** The server calls of one kind of record. A form takes them as they are: it tells new records from changed ones. */
export function recordsAt<T extends { id: number }>(
  address: string,
  list = (): HttpReply<T[]> => listOf(httpHelper.get(address)),
) {
  const edit = (record: T): HttpReply<ApiEnvelope> => httpHelper.put(address, record);
  return {
    list,
    add: (record: Unsaved<T>, requestId: string): HttpReply<ApiEnvelope> =>
      createOnce(address, record, requestId),
    edit,
    change: changeListed(() => list(), edit),
    remove: (id: number): HttpReply<ApiEnvelope> => httpHelper.delete(`${address}/${id}`),
  };
}
