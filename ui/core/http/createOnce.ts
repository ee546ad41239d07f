import { isAxiosError, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import { succeeded, type ApiEnvelope } from './apiEnvelope';
import { findSent, holds, isSince, Unclear, type Sent, type ShownAs } from './findSent';
import { httpHelper, type HttpReply } from './httpHelper';
import { highestId, highestSeen, noteRecords, recordsIn, type Listed } from './seenRecords';
import { serverNow } from './serverClock';
import { openSending } from './unanswered';

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

interface Sending<R> {
  /** What the user entered, without the moment of sending. */
  entered: unknown;
  /** The address of the list that shows it. */
  list: string;
  /** The records that were there before, where no list is of them alone. */
  known?: readonly Listed[];
  send: () => Promise<R>;
  /** Looks for what was sent before without an answer; null when it isn't there. */
  find: (sent: Sent) => Promise<R | null>;
  /** Whether something else came that was sent to this list before: the entry, until the user changed it. */
  isStored?: (other: Sent) => Promise<boolean>;
}

/** What was sent before the user changed the entry has been stored: he has to look. */
class Superseded extends Unclear {}

/** What comes back from a note may have its fields in another order. */
const inOrder = (_: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
    : value;

const contentOf = (list: string, entered: unknown) => JSON.stringify([list, entered], inOrder);
const contentIn = ({ content }: Sent) => JSON.parse(content) as [list: string, entered: object];
const pathOf = (list: string) => list.replace(/\?.*/, '');

/**
 * Sends something that must not arrive twice. After an answer that got lost, the next try of the same entry looks for
 * what was sent first. Failures of both are thrown.
 */
export async function sendOnce<R>({ entered, list, known, send, find, isStored }: Sending<R>): Promise<R> {
  const content = contentOf(list, entered);
  const sending = openSending(content);
  try {
    const found = sending.before && (await find(sending.before));
    if (found != null) {
      sending.end('answered');
      return found;
    }
    for (const other of isStored ? sending.others : []) {
      if (pathOf(contentIn(other)[0]) !== pathOf(list)) continue;
      const isThere = await isStored!(other);
      sending.forget(other);
      if (isThere) throw new Superseded();
    }
  } catch (error) {
    sending.end(error instanceof Unclear ? 'answered' : 'lost');
    throw error;
  }
  // Noted before it leaves: the page may end before the answer is there.
  sending.begin({ content, at: serverNow(), above: known ? highestId(known) : highestSeen(list) });
  try {
    const reply = await send();
    sending.end('answered');
    return reply;
  } catch (error) {
    sending.end(isLostAnswer(error) ? 'lost' : 'answered');
    throw error;
  }
}

const answerOf = <M>(data: ApiEnvelope<M>) => ({ status: 200, data }) as AxiosResponse<ApiEnvelope<M>>;

class Unread extends Error {}

interface Creation<M> {
  /** The address of the list that shows the record. */
  list: string;
  /** What the user entered, when the body is a form or holds more. Each field of it is compared. */
  entered?: object;
  /** For fields that a record doesn't show as they were entered. */
  shownAs?: ShownAs<M>;
  /** Reads one record with the fields that the list leaves out. */
  readWhole?: (listed: M) => Promise<M | undefined>;
  /** For records that stand inside the listed ones. */
  inside?: (listed: never) => readonly M[] | null | undefined;
  /** The records that were there before, for those inside others; none where there is only ever one such record. */
  known?: readonly Listed[];
  /** Stores what has been entered since in the record that was found; gives whether that went well. */
  complete?: (found: M) => Promise<boolean>;
  /** The caller goes on with the stored record, and the server may answer only that it is stored. */
  isNeeded?: boolean;
}

/** Creates a record once though its answer gets lost: the next try of the same entry looks for it first. */
export async function createOnce<M extends Listed>(
  address: string,
  body: object,
  { list, entered = body, shownAs, readWhole, inside, known, complete, isNeeded }: Creation<M>,
): HttpReply<ApiEnvelope<M>> {
  const findStored = async (sent: Sent): Promise<M | null> => {
    const [listedAt, entered] = contentIn(sent);
    return findSent(await readRecords(listedAt, entered, sent), entered, sent, shownAs);
  };
  const readRecords = async (listedAt: string, entered: object, sent: Sent): Promise<M[]> => {
    const reply = await httpHelper.get(listedAt);
    const listed = reply && recordsIn<M>(reply.data);
    if (!listed) throw new Unread();
    if (inside) return listed.flatMap((one) => inside(one as never) ?? []);
    if (!readWhole) return listed;
    const likely = listed.filter((one) => isSince(one, sent) && holds(one, entered, shownAs, true));
    return Promise.all(
      likely.map(async (one) => {
        const whole = await readWhole(one);
        if (!whole) throw new Unread();
        return { ...one, ...whole };
      }),
    );
  };
  try {
    return await sendOnce({
      entered,
      list,
      known,
      send: async () => {
        const sent = { content: contentOf(list, entered), at: serverNow(), above: highestSeen(list) };
        const reply = await httpHelper.post<ApiEnvelope<M>>(address, body, true);
        // A few operations answer with the bare record.
        if (reply?.data && 'id' in reply.data) reply.data = { success: true, model: reply.data as M };
        if (isNeeded && succeeded(reply?.data) && reply && !reply.data.model) {
          const found = await findStored(sent).catch(() => null);
          reply.data = { ...reply.data, model: found ?? undefined };
        }
        const stored = reply?.data?.model;
        if (stored && !inside) noteRecords(list, [stored].flat());
        // Unless its id is seen, the next one like it could pass for this one.
        else if (succeeded(reply?.data)) void httpHelper.get(list);
        return reply;
      },
      find: async (sent) => {
        const found = await findStored(sent);
        if (!found) return null;
        if (complete && !(await complete(found))) throw new Unread();
        return answerOf({ success: true, model: found });
      },
      isStored: async (other) => (await findStored(other)) !== null,
    });
  } catch (error) {
    const isLost = error instanceof Unread || isLostAnswer(error);
    if (isLost || error instanceof Unclear) {
      const isThere = error instanceof Superseded ? 'records.earlierStored' : 'records.maybeThere';
      const doubt = i18next.t(isLost ? 'records.maybeStored' : isThere);
      return answerOf<M>({ success: false, errorMessage: doubt, error: doubt, isInDoubt: true });
    }
    if (!isAxiosError(error)) throw error;
    httpHelper.handleError(error, false);
    return undefined;
  }
}
