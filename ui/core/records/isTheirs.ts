/** Servers trim texts, and give nothing for an empty one. */
const written = (record: object, field: string): string => {
  const value = (record as Record<string, unknown>)[field];
  return (value && typeof value === 'object' ? JSON.stringify(value) : String(value || '')).trim();
};

/**
 * Whether someone else has written what the `newest` record holds in a field: it stands in none of the `known` ones,
 * such as the record as it was, as it was changed here, and as it was sent.
 */
export const isTheirs = (field: string, newest: object, ...known: readonly object[]): boolean =>
  known.every((record) => written(record, field) !== written(newest, field));
