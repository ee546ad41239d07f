import i18next from 'i18next';
import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { notSavedUnread } from '../http/notSavedUnread';
import type { Lay } from './useDraft';

/** Changes a record of a list, of which the server takes the whole: what is typed is laid over it as it is by now. */
export const changeListed =
  <T extends { id?: number }, M = unknown>(
    readList: (id: number) => HttpReply<T[]>,
    send: (record: T) => HttpReply<ApiEnvelope<M>>,
  ) =>
  /** The form may know the record with fewer fields than the list. */
  async <Edited extends { [K in keyof T]?: unknown }>(
    id: number,
    lay: Lay<Edited>,
  ): HttpReply<ApiEnvelope<M>> => {
    const list = (await readList(id))?.data;
    if (!list) return notSavedUnread();
    const newest = list.find((one) => one.id === id);
    const record = lay(newest as Edited | undefined) as T | undefined;
    const reply = record && (await send(record));
    // Some lists leave out records that can be changed: a missing one is gone only when it can't be sent either.
    return reply || newest ? reply : notSavedUnread(i18next.t('records.gone'));
  };
