import { looksSame } from './looksSame';
import { isStoredFormOf } from './isStoredFormOf';
import { mergeLists } from './mergeLists';
import { withTheirOthers, type Together } from './together';

interface Entry<V> {
  now: V;
  /** What the user knows the field to hold, and what was sent from here. Anything else is a colleague's. */
  known: readonly V[];
}

/** What a user has changed of a record, by field, and nothing else: the record itself is as it was read last. */
export type Draft<T> = { readonly [K in keyof T]?: Entry<T[K]> };

/** What two windows have left of one record: the newer one's, with what only the older one has changed. */
export const joined = <Left extends { draft: object }>(older: Left, newer: Left): Left => ({
  ...newer,
  draft: { ...older.draft, ...newer.draft },
});

type Entries<T> = { [K in keyof T]?: Entry<T[keyof T]> };

const keysOf = <T extends object>(record: T) => Object.keys(record) as (keyof T)[];
const isKnown = (value: unknown, { known }: Entry<unknown>) =>
  known.some((one) => isStoredFormOf(value, one));
const isMerged = <T>(key: keyof T, value: unknown, together: Together<T>) =>
  Array.isArray(value) && !together.some((fields) => fields.includes(key));

/** Without the fields that were changed back, unless they belong to one that wasn't. */
function changedOnly<T extends object>(entries: Entries<T>, record: T, together: Together<T>): Draft<T> {
  const isChanged = ({ now, known }: Entry<unknown>) => known.length > 1 || !looksSame(now, known[0]);
  const keys = withTheirOthers(
    keysOf(entries as T).filter((key) => isChanged(entries[key]!)),
    together,
  );
  const entryOf = (key: keyof T) => entries[key] ?? { now: record[key], known: [record[key]] };
  return Object.fromEntries([...keys].map((key) => [key, entryOf(key)])) as Draft<T>;
}

/** The record as the user sees it. Lists that both sides have changed are merged, entry by entry. */
export function over<T extends object>(record: T, draft: Draft<T>, together: Together<T> = []): T {
  const value = { ...record };
  for (const key of keysOf(draft as T)) {
    const { now, known } = draft[key]!;
    const stored = record[key];
    const from = known.findLast((one) => isStoredFormOf(stored, one)) ?? known[0];
    value[key] =
      isMerged(key, now, together) && !looksSame(stored, from)
        ? (mergeLists((stored ?? []) as [], now as [], (from ?? []) as []) as T[keyof T])
        : now;
  }
  return value;
}

/** The user has made `now` of what was shown. */
export function edited<T extends object>(
  draft: Draft<T>,
  record: T,
  now: T,
  together: Together<T> = [],
): Draft<T> {
  const shown = over(record, draft, together);
  const entries: Entries<T> = { ...draft };
  for (const key of keysOf({ ...shown, ...now })) {
    const entry = draft[key];
    if (now[key] === shown[key]) continue;
    // The user has seen a colleague's entries merged into the list, so they are no change behind their back.
    const isSeen = isMerged(key, now[key], together) && entry && !isKnown(record[key], entry);
    entries[key] = { now: now[key], known: entry && !isSeen ? entry.known : [record[key]] };
  }
  return changedOnly(entries, record, together);
}

/** The form itself has made `now` of what was shown, or it is stored already: nothing that the user would save. */
export function filled<T extends object>(draft: Draft<T>, record: T, shown: T, now: T) {
  const fields = keysOf({ ...shown, ...now }).filter((key) => now[key] !== shown[key]);
  return {
    record: { ...record, ...Object.fromEntries(fields.map((key) => [key, now[key]])) },
    draft: Object.fromEntries(
      Object.entries(draft).filter(([key]) => !fields.includes(key as keyof T)),
    ) as Draft<T>,
  };
}

export const isChanged = <T extends object>(draft: Draft<T>, record: T, together?: Together<T>): boolean => {
  const value = over(record, draft, together);
  return keysOf(draft as T).some((key) => !looksSame(value[key], record[key]));
};

/** The fields that were changed here and, to something else, by a colleague. */
export const changedTwice = <T extends object>(
  draft: Draft<T>,
  record: T,
  together: Together<T> = [],
): (keyof T)[] =>
  keysOf(draft as T).filter((key) => {
    const entry = draft[key]!;
    if (isMerged(key, entry.now, together)) return false;
    return !isStoredFormOf(record[key], entry.now) && !isKnown(record[key], entry);
  });

/** What was typed in before the record was there was typed over what it holds. */
export function arrived<T extends object>(draft: Draft<T>, before: T, record: T): Draft<T> {
  const entries: Entries<T> = { ...draft };
  for (const key of keysOf(draft as T))
    if (!(key in before)) entries[key] = { now: draft[key]!.now, known: [record[key]] };
  return entries as Draft<T>;
}

/** What was `pressed` is on its way: until the answer is there, nobody knows whether it is stored. */
export function sent<T extends object>(draft: Draft<T>, pressed = draft): Draft<T> {
  const entries: Entries<T> = { ...draft };
  for (const key of keysOf(draft as T)) {
    const { now, known } = draft[key]!;
    const mine = pressed[key];
    if (mine && !looksSame(known.at(-1), mine.now)) entries[key] = { now, known: [...known, mine.now] };
  }
  return entries as Draft<T>;
}

/**
 * The user knows `record` to be stored, after an answer or a warning: what is left is what differs from it. What was sent
 * after the `answered` draft may be stored next.
 */
export function settled<T extends object>(
  draft: Draft<T>,
  record: T,
  together: Together<T> = [],
  answered?: Draft<T>,
): Draft<T> {
  const value = over(record, draft, together);
  const entries: Entries<T> = {};
  for (const key of keysOf(draft as T)) {
    const { known } = draft[key]!;
    const mine = answered?.[key];
    const since = mine ? known.findLastIndex((one) => looksSame(one, mine.now)) + 1 : 1;
    entries[key] = { now: value[key], known: [record[key], ...(answered ? known.slice(since) : [])] };
  }
  return changedOnly(entries, record, together);
}
