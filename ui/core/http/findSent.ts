import type { TextKey } from '@/catalogue/textKey';
import { toInstant } from '../format/dates';
import { idOf, type Listed } from './seenRecords';

/** How far the clocks of the server and its database may be apart, or of this computer where the server tells no time. */
const CLOCKS_MS = 10 * 60_000;

/** Something that was sent and has no answer. */
export interface Sent {
  content: string;
  /** By the server's clock. */
  at: number;
  /** The highest id that the window had seen of its kind; nothing when it had seen none. */
  above?: number;
}

/** Reads from a listed record what was entered in a field; null for a field that no list shows. */
export type ShownAs<M> = Record<string, ((record: M) => unknown) | null>;

/** There is one like it, and nothing tells whether it was there before: the user has to look. */
export class Unclear extends Error {
  textKey: TextKey = 'records.maybeThere';
}

const isEmpty = (value: unknown) => !value || (Array.isArray(value) && value.length === 0);

const DAY = /^\d{4}-\d\d-\d\d/;

/** Servers trim texts, turn them into numbers, round to paise and seconds, and give days a time. */
export function isSame(shown: unknown, entered: unknown): boolean {
  if (isEmpty(entered)) return isEmpty(shown);
  if (Array.isArray(entered))
    return (
      Array.isArray(shown) &&
      shown.length === entered.length &&
      entered.every((one) => shown.some((other) => isSame(other, one)))
    );
  if (typeof entered === 'object')
    return typeof shown === 'object' && shown !== null && holds(shown as object, entered as object);
  if (typeof entered === 'number' || typeof shown === 'number')
    return Math.abs(Number(shown) - Number(entered)) < 0.005;
  const [one, other] = [String(shown ?? '').trim(), String(entered).trim()];
  if (one === other || !DAY.test(one) || !DAY.test(other)) return one === other;
  const isDay = one.length === 10 || other.length === 10;
  if (isDay) return one.slice(0, 10) === other.slice(0, 10);
  return Math.abs((toInstant(one)?.getTime() ?? 0) - (toInstant(other)?.getTime() ?? 0)) < 1000;
}

/** Whether a record holds all that was entered. `isPartial` passes over what this list doesn't show. */
export function holds<M>(record: M, entered: object, shownAs: ShownAs<M> = {}, isPartial = false): boolean {
  return Object.entries(entered).every(([field, value]) => {
    const read = shownAs[field];
    // An id of 0 is the server's to give.
    const isOpen = value === undefined || (value === 0 && /(^i|I)d$/.test(field));
    if (read === null || field === 'id' || isOpen) return true;
    const shown = read ? read(record) : (record as Record<string, unknown>)[field];
    return (isPartial && shown === undefined) || isSame(shown, value);
  });
}

const madeAt = (record: object): number | undefined => {
  const { createdDate, timeCreated, sendOn, lastUpdatedDate } = record as Record<string, string | undefined>;
  return toInstant(String(createdDate ?? timeCreated ?? sendOn ?? lastUpdatedDate ?? ''))?.getTime();
};

/** Whether a record may have come with that sending: the window didn't know it, nor is it older. */
export function isSince(record: Listed, { at, above = 0 }: Sent): boolean {
  return idOf(record) > above && (madeAt(record) ?? Infinity) >= at - CLOCKS_MS;
}

const NAMES = ['name', 'title', 'taskTitle', 'assetName'];

/** Whether a record bears the name that was entered: a colleague may have changed the rest of it by now. */
export function isNamesake(record: object, entered: object): boolean {
  const [shown, given] = [record, entered] as [Record<string, unknown>, Record<string, unknown>];
  const isOfOther = shown.clientName && given.clientName && !isSame(shown.clientName, given.clientName);
  return !isOfOther && NAMES.some((field) => given[field] && isSame(shown[field], given[field]));
}

/** The one just sent: it came since, with every field as it was entered. Null when it isn't there. */
export function findSent<M extends Listed>(
  records: readonly M[],
  entered: object,
  sent: Sent,
  shownAs?: ShownAs<M>,
): M | null {
  const since = records.filter((record) => isSince(record, sent));
  const found = since.find((record) => holds(record, entered, shownAs));
  const isKnownNew = (record: M) => sent.above !== undefined || madeAt(record) !== undefined;
  const isUnclear = found
    ? !isKnownNew(found)
    : since.some((record) => isKnownNew(record) && isNamesake(record, entered));
  if (isUnclear) throw new Unclear();
  return found ?? null;
}
