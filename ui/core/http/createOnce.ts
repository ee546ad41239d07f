import { isAxiosError, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import { toInstant } from '../format/dates';
import { mapOfUser } from '../session/mapOfUser';
import type { ApiEnvelope } from './apiEnvelope';
import { httpHelper, type HttpReply } from './httpHelper';

/** How far the clocks of this computer and the server may be apart. */
const CLOCKS_MS = 10 * 60_000;

/** What was sent and never answered, with the moment of sending. */
const unanswered = mapOfUser<string, number>();

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

/**
 * Sends something that must not arrive twice. After an answer that got lost, the next try under the same key looks
 * for what was sent first; `find` gives null when it isn't there. Failures of both are thrown.
 */
export async function sendOnce<R>(
  key: string,
  send: () => Promise<R>,
  find: (since: number) => Promise<R | null>,
): Promise<R> {
  const sentAt = unanswered.get(key);
  if (sentAt !== undefined) {
    const found = await find(sentAt - CLOCKS_MS);
    unanswered.delete(key);
    if (found !== null) return found;
  }
  const now = Date.now();
  try {
    return await send();
  } catch (error) {
    if (isLostAnswer(error)) unanswered.set(key, now);
    throw error;
  }
}

const answerOf = <M>(data: ApiEnvelope<M>) => ({ status: 200, data }) as AxiosResponse<ApiEnvelope<M>>;

class Unread extends Error {}

type Known = readonly { id?: number }[] | undefined;
/** What there was before the request that was never answered: a list read since then may hold what it stored. */
const knownBefore = mapOfUser<string, Known>();

interface Creation<M> {
  /** Sends the record and throws when that fails. */
  send: () => HttpReply<ApiEnvelope<M>>;
  /** Looks for the record among those created since; nothing when they can't be read, null when it isn't there. */
  find: (since: number, known: Known) => Promise<M | null | undefined>;
  /** For records that don't tell when they were created: those there are before the request. */
  known?: Known;
}

/**
 * Creates a record once, though an answer gets lost on the way: a second try with the same content looks for the
 * record first. The content names what the user entered, without the moment of sending.
 */
export async function createOnce<M>(
  content: unknown,
  { send, find, known }: Creation<M>,
): HttpReply<ApiEnvelope<M>> {
  const key = JSON.stringify(content);
  const before = knownBefore.has(key) ? knownBefore.get(key) : known;
  knownBefore.delete(key);
  try {
    return await sendOnce(key, send, async (since) => {
      const found = await find(since, before);
      if (found === undefined) throw new Unread();
      return found && answerOf({ success: true, model: found });
    });
  } catch (error) {
    if (error instanceof Unread || isLostAnswer(error)) knownBefore.set(key, before);
    if (error instanceof Unread || isLostAnswer(error)) {
      const doubt = i18next.t('records.maybeStored');
      return answerOf<M>({ success: false, errorMessage: doubt, error: doubt });
    }
    if (!isAxiosError(error)) throw error;
    httpHelper.handleError(error, false);
    return undefined;
  }
}

/**
 * For `find`, among records that don't tell when they were created: the one that wasn't `known` before. When nothing
 * is known of before, none: an older one that looks the same would pass for what was sent.
 */
export function findNew<T extends { id?: number }>(
  list: readonly T[] | undefined,
  known: Known,
  isSent: (record: T) => boolean,
): T | null | undefined {
  if (!list || !known) return list && null;
  const ids = new Set(known.map(({ id }) => id));
  return list.find((record) => isSent(record) && !ids.has(record.id)) ?? null;
}

/** For `find`: whether a record holds what was entered in these fields; the server may trim it. */
export const holdsEntered =
  <T extends object>(sent: Partial<T>, fields: readonly (keyof T)[]) =>
  (record: T): boolean =>
    fields.every((field) => String(record[field] || '').trim() === String(sent[field] || '').trim());

/** Created since that moment; a date-time without a zone is in UTC. */
export const isSince = (createdDate: string | null | undefined, since: number): boolean =>
  (toInstant(createdDate)?.getTime() ?? Infinity) >= since;
