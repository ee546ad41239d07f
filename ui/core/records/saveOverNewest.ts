import i18next from 'i18next';
import type { ApiEnvelope } from '../http/apiEnvelope';
import type { HttpReply } from '../http/httpHelper';
import { same } from './changesOf';
import { withChanges, type Figures } from './withChanges';
import { notSavedUnread } from '../http/notSavedUnread';

/** What was sent without an answer, by the record as it was opened. */
const unanswered = new Map<string, object[]>();

/** What is stored though its answer got lost is where further changes begin: typed back, it is one of them. */
function withStored<T extends object>(opened: T, newest: T, sent: readonly object[]): T {
  const keys = (Object.keys(newest) as (keyof T)[]).filter((key) =>
    sent.some((record) => key in record && same((record as T)[key], newest[key])),
  );
  return { ...opened, ...Object.fromEntries(keys.map((key) => [key, newest[key]])) };
}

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
  if (newest) {
    const state = JSON.stringify(opened);
    const sent = unanswered.get(state) ?? [];
    const reply = await send(withChanges(newest, edited, withStored(opened, newest, sent), figures));
    if (reply) unanswered.delete(state);
    else unanswered.set(state, [...sent, edited]);
    return reply;
  }
  // A list may leave out what can still be changed.
  return (await send(edited)) ?? notSavedUnread(i18next.t('records.gone'));
}
