/** Rows that stand together under a band. */
export interface SheetBand<T> {
  key: string;
  label: string;
  /** "#rrggbb" */
  color: string;
  /** Said at the end of the band, such as a sum. */
  meta?: string;
  rows: T[];
}

/** The rows by their key, keys and rows in the order in which they come. */
export function rowsByKey<T, K>(rows: readonly T[], keyOf: (row: T) => K): Map<K, T[]> {
  // A map, as a client may be called "constructor" or "2024".
  const groups = new Map<K, T[]>();
  for (const row of rows) {
    const key = keyOf(row);
    const group = groups.get(key);
    if (group) group.push(row);
    else groups.set(key, [row]);
  }
  return groups;
}
