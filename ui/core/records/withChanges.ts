import { holds, isSame } from '../http/findSent';
import { changesOf, same } from './changesOf';

type List = readonly unknown[];

/** Each is made of several fields that only change together. */
export type Figures<T> = readonly (readonly (keyof T)[])[];

/** What an entry of a list stands for: the record that it names, its own row, or its content. */
function keyOf(entry: unknown): unknown {
  if (typeof entry !== 'object' || !entry) return entry;
  const { clientId, userId, assigneeId, reviewerId, id } = entry as Record<string, unknown>;
  return clientId ?? userId ?? assigneeId ?? reviewerId ?? (id || JSON.stringify(entry));
}

/** Entries that either side has added are there, and those that either has taken out are not. */
function mergeLists(newest: List, edited: List, opened: List): List {
  const keyed = (list: List) => new Map(list.map((entry) => [keyOf(entry), entry as object]));
  const [stored, here, before] = [keyed(newest), keyed(edited), keyed(opened)];
  /** An entry may have been put together here with fewer fields than it is stored with. */
  const changesIn = (entry: unknown) => {
    const mine = here.get(keyOf(entry));
    const old = before.get(keyOf(entry)) ?? mine;
    return changesOf({ ...old, ...mine }, { ...old });
  };
  const since = newest.filter((entry) => !before.has(keyOf(entry)));
  /** One that was added here may have arrived though its answer got lost; it bears an id by now. */
  const hasArrived = (entry: unknown) => {
    if (typeof entry !== 'object' || !entry || before.has(keyOf(entry))) return false;
    const place = since.findIndex((one) => holds(one as object, entry));
    return place >= 0 && since.splice(place, 1).length > 0;
  };
  return [
    ...newest
      .filter((entry) => here.has(keyOf(entry)) || !before.has(keyOf(entry)))
      .map((entry) => (typeof entry === 'object' ? { ...entry, ...changesIn(entry) } : entry)),
    ...edited.filter(
      (entry) =>
        !stored.has(keyOf(entry)) &&
        !hasArrived(entry) &&
        (!before.has(keyOf(entry)) || Object.keys(changesIn(entry)).length > 0),
    ),
  ];
}

/**
 * The newest record with what was changed here since it was `opened`: the whole record is sent to be stored, and what
 * colleagues have changed meanwhile stays.
 */
export function withChanges<T extends object>(newest: T, edited: T, opened: T, figures: Figures<T> = []): T {
  const changes = changesOf(edited, opened, figures);
  const parts = new Set(figures.flat());
  for (const key of Object.keys(changes) as (keyof T)[]) {
    if (parts.has(key) || same(newest[key], opened[key])) continue;
    // An empty list may come as null.
    const [now, here, before] = [newest, edited, opened].map((side) => side[key] ?? []);
    if (Array.isArray(now) && Array.isArray(here) && Array.isArray(before))
      changes[key] = mergeLists(now, here, before) as T[keyof T];
  }
  return { ...newest, ...changes };
}

/**
 * What the changes made here are told from after an answer got lost: the record as it was `opened`, but for what was
 * `sent` and is stored. Typed back, that is a change again.
 */
export function withStored<T extends object>(
  opened: T,
  newest: T,
  edited: T,
  ...sent: readonly (Partial<T> | undefined)[]
): T {
  const keys = (Object.keys(newest) as (keyof T)[]).filter(
    (key) =>
      !isSame(newest[key], edited[key]) &&
      sent.some((record) => record && key in record && isSame(newest[key], record[key])),
  );
  return { ...opened, ...Object.fromEntries(keys.map((key) => [key, newest[key]])) };
}
