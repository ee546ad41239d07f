import { isAxiosError, type AxiosResponse } from 'axios';
import i18next from 'i18next';
import { succeeded, type ApiEnvelope } from './apiEnvelope';
import { findSent, holds, isNamesake, isSince, Unclear, type Sent, type ShownAs } from './findSent';
import { httpHelper, type HttpReply } from './httpHelper';
import { highestId, highestSeen, noteRecords, recordsIn, type Listed } from './seenRecords';
import { serverNow } from './serverClock';
import { openSending } from './unanswered';

/** A gateway that lost patience doesn't know either whether the request was carried out. */
export function isLostAnswer(error: unknown): boolean {
  if (!isAxiosError(error) || (error as { refreshUnavailable?: boolean }).refreshUnavailable) return false;
  return !error.response || [502, 504].includes(error.response.status);
}

interface Sending<E, F, R> {
  /** What the user entered, without the moment of sending. */
  entered: E;
  /** The address of the list that shows it. */
  list: string;
  /** The records that were there before, where no list is of them alone. */
  known?: readonly Listed[];
  send: () => Promise<R>;
  /** Looks for what was sent before without an answer, as it was entered then; null when it isn't there. */
  find: (sent: Sent, entered: E) => Promise<F | null>;
  /** The reply in place of the one that got lost. */
  answer: (found: F) => Promise<R>;
}

/** What was sent before the user changed the entry has been stored: he has to look. */
class Superseded extends Unclear {
  override textKey = 'records.earlierStored' as const;
}

/** What comes back from a note may have its fields in another order. */
const inOrder = (_: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
    : value;

const contentOf = (list: string, entered: unknown) => JSON.stringify([list, entered], inOrder);
const contentIn = <E>({ content }: Sent) => JSON.parse(content) as [list: string, entered: E];
const pathOf = (list: string) => list.replace(/\?.*/, '');

/**
 * Sends something that must not arrive twice. After an answer that got lost, the next try of the same entry looks for
 * what was sent first. Failures of both are thrown.
 */
export async function sendOnce<E, F, R>(sent: Sending<E, F, R>): Promise<R> {
  const { entered, list, known, send, find, answer } = sent;
  const content = contentOf(list, entered);
  const sending = openSending(content);
  try {
    const found = sending.before && (await find(sending.before, entered));
    if (found != null) {
      const reply = await answer(found);
      sending.end('answered');
      return reply;
    }
    for (const other of sending.others) {
      const [otherList, enteredThen] = contentIn<E>(other);
      if (pathOf(otherList) !== pathOf(list) || (await find(other, enteredThen)) === null) continue;
      sending.forget(other);
      throw new Superseded();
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
    const [listedAt, entered] = contentIn<object>(sent);
    return findSent(await readRecords(listedAt, entered, sent), entered, sent, shownAs);
  };
  const readRecords = async (listedAt: string, entered: object, sent: Sent): Promise<M[]> => {
    const reply = await httpHelper.get(listedAt);
    const listed = reply && recordsIn<M>(reply.data);
    if (!listed) throw new Unread();
    if (inside) return listed.flatMap((one) => inside(one as never) ?? []);
    if (!readWhole) return listed;
    const likely = listed.filter(
      (one) => isSince(one, sent) && (holds(one, entered, shownAs, true) || isNamesake(one, entered)),
    );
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
      find: findStored,
      answer: async (found) => {
        if (complete && !(await complete(found))) throw new Unread();
        return answerOf({ success: true, model: found });
      },
    });
  } catch (error) {
    if (error instanceof Unclear || error instanceof Unread || isLostAnswer(error)) {
      const doubt = i18next.t(error instanceof Unclear ? error.textKey : 'records.maybeStored');
      return answerOf<M>({ success: false, errorMessage: doubt, error: doubt, isInDoubt: true });
    }
    if (!isAxiosError(error)) throw error;
    httpHelper.handleError(error, false);
    return undefined;
  }
}
