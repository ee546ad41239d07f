import i18next from 'i18next';
import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { notSavedUnread } from '../http/notSavedUnread';
import { sendOver } from './sendOver';
import type { Figures } from './withChanges';

/** Sends a whole record of a list with what colleagues have changed in it since it was opened here. */
export async function saveOverNewest<T extends { id?: number }>(
  edited: T,
  opened: T,
  readList: () => HttpReply<T[]>,
  send: (record: T) => HttpReply<ApiEnvelope>,
  figures?: Figures<T>,
): HttpReply<ApiEnvelope> {
  const list = (await readList())?.data;
  if (!list) return notSavedUnread();
  const newest = list.find(({ id }) => id === edited.id);
  if (newest) return sendOver(newest, edited, opened, send, figures);
  // A list may leave out what can still be changed.
  return (await send(edited)) ?? notSavedUnread(i18next.t('records.gone'));
}
