/** The rows under their keys, both in the order in which they come. One with several stands under each, one without under none. */
export function rowsByKey<T, K extends string | number>(
  rows: readonly T[],
  keyOf: (row: T) => K | readonly K[] | undefined,
): Map<K, T[]> {
  // A map, as a client may be called "constructor" or "2024".
  const groups = new Map<K, T[]>();
  const add = (row: T, key: K) => {
    const group = groups.get(key);
    if (group) group.push(row);
    else groups.set(key, [row]);
  };
  for (const row of rows) {
    const key = keyOf(row);
    // Two people of a task can share a name; it still stands once under that.
    if (typeof key === 'object') new Set(key).forEach((one) => add(row, one));
    else if (key !== undefined) add(row, key);
  }
  return groups;
}
