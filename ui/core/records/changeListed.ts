import i18next from 'i18next';
import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { notSavedUnread } from '../http/notSavedUnread';
import type { Lay } from './useDraft';

/** Sends a whole record of a list: what is typed, laid over the record as it is by now. */
export async function changeListed<T extends { id?: number }>(
  id: number | undefined,
  lay: Lay<T>,
  readList: () => HttpReply<T[]>,
  send: (record: T) => HttpReply<ApiEnvelope>,
): HttpReply<ApiEnvelope> {
  const list = (await readList())?.data;
  if (!list) return notSavedUnread();
  const newest = list.find((one) => one.id === id);
  const record = lay(newest);
  const reply = record && (await send(record));
  // A list may leave out what can still be changed.
  return reply || newest ? reply : notSavedUnread(i18next.t('records.gone'));
}
