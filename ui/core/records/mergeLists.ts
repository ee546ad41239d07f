import { changesOf } from './changesOf';
import { holds } from './isStoredFormOf';

type List = readonly unknown[];

/** What an entry of a list stands for: the record that it names, its own row, or its content. */
function keyOf(entry: unknown): unknown {
  if (typeof entry !== 'object' || !entry) return entry;
  const { clientId, userId, assigneeId, reviewerId, id } = entry as Record<string, unknown>;
  return clientId ?? userId ?? assigneeId ?? reviewerId ?? (id || JSON.stringify(entry));
}

/** Counted anew whenever the list changes: no change by hand, which would bring back an entry that a colleague took out. */
const PLACE = 'heirarchyLevel';

/** Entries that either side has added are there, and those that either has taken out are not. */
export function mergeLists(newest: List, edited: List, opened: List): List {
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
        (!before.has(keyOf(entry)) || Object.keys(changesIn(entry)).some((field) => field !== PLACE)),
    ),
  ];
}
