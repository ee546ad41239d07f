/** By content; null and a missing value are the same. */
export const same = (one: unknown, other: unknown): boolean =>
  one === other || JSON.stringify(one ?? null) === JSON.stringify(other ?? null);

/** For `figures`: a state of one country is none of another. */
export const COUNTRY_AND_STATE = ['countryId', 'stateId'] as const;

/**
 * The fields of a record that were changed since it was `opened`. A whole record is sent to be stored: laid over
 * the newest one, these leave in place what colleagues have changed meanwhile. Each of the `figures` is made of
 * several fields that only change together.
 */
export function changesOf<T extends object>(
  edited: T,
  opened: T,
  figures: readonly (readonly (keyof T)[])[] = [],
): Partial<T> {
  const keys = Object.keys({ ...opened, ...edited }) as (keyof T)[];
  const changed = new Set(keys.filter((key) => !same(edited[key], opened[key])));
  figures.forEach((figure) => {
    if (figure.some((key) => changed.has(key))) figure.forEach((key) => changed.add(key));
  });
  return Object.fromEntries([...changed].map((key) => [key, edited[key]])) as Partial<T>;
}
