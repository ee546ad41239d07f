import { isAxiosError, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import { showInfoToast } from '../feedback/toasts';
import { mapOfUser } from '../session/mapOfUser';

/** What was sent and has no answer, with the id that it bears; over a reload too. */
const unanswered = mapOfUser<string, string>('requestIds');
/** Of a password nothing is written down. */
const unansweredSecrets = mapOfUser<string, string>();
const underWay = new Set<string>();

let isRemembered = false;
/** Whether the server has said that it remembers the ids. */
export const areIdsRemembered = (): boolean => isRemembered;

/** To be told of each reply. */
export function noteRequestIds({ headers }: AxiosResponse): void {
  const said: unknown = headers['request-ids'];
  isRemembered ||= Boolean(said);
  // Nothing was stored now: whoever has meant another one must know.
  if (said === 'repeated') showInfoToast(i18next.t('records.storedBefore'));
}

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

/** What makes an entry the same one: neither the moment of sending nor the order of its fields. */
function fieldOf(name: string, value: unknown): unknown {
  if (value === null || ['createdDate', 'timeCreated'].includes(name)) return undefined;
  if (value instanceof File) return [value.name, value.size, value.lastModified];
  if (value instanceof FormData) return Object.fromEntries(value);
  if (typeof value !== 'object' || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)));
}

/** A number in place of the text, which is nobody's to read in the browser's files. */
function digest(text: string): string {
  let [one, other] = [1, 2];
  for (let at = 0; at < text.length; at++) {
    one = Math.imul(one ^ text.charCodeAt(at), 2654435761);
    other = Math.imul(other ^ text.charCodeAt(at), 1597334677);
  }
  return `${one}${other}`;
}

function begin(entry: unknown) {
  const text = JSON.stringify(entry, fieldOf);
  const tries = /"password"/i.test(text) ? unansweredSecrets() : unanswered();
  const key = digest(text);
  const before = tries.get(key);
  // One like it that is still on its way is another one.
  const id = before && !underWay.has(before) ? before : crypto.randomUUID();
  underWay.add(id);
  // Noted before it leaves: the page may end before the answer is there.
  tries.set(key, id);
  const end = (isStored: boolean) => {
    underWay.delete(id);
    if (isStored && tries.get(key) === id) tries.delete(key);
  };
  return { id, end };
}

/**
 * Sends something that must not arrive twice, under an id that it keeps until it is stored: the server answers
 * the next try as it did the first. Of several entries the ids come with commas between them; a server that doesn't
 * remember them gets none.
 */
export async function sendOnce<R>(
  entries: readonly unknown[],
  send: (requestId: string | undefined) => Promise<R>,
): Promise<R> {
  if (!isRemembered) return send(undefined);
  const tries = entries.map(begin);
  // A refusal of this try says nothing of an earlier one without an answer.
  let isStored = false;
  try {
    const reply = await send(tries.map(({ id }) => id).join());
    isStored = (reply as { data?: { success?: boolean } } | undefined)?.data?.success !== false;
    return reply;
  } finally {
    tries.forEach(({ end }) => end(isStored));
  }
}
