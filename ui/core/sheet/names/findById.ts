type Id = number | string | null | undefined;

const indexes = new WeakMap<readonly object[], Map<string, object>>();

/**
 * The record with this id, a number and its text form being equal. Sheets ask for names in every
 * row and comparison, so each list is indexed once; a changed list must be a new list.
 */
export function findById<T extends { id: number }>(list: readonly T[], id: Id): T | undefined {
  if (id == null || id === '') return undefined;
  let index = indexes.get(list) as Map<string, T> | undefined;
  if (!index) {
    index = new Map();
    for (const record of list) if (!index.has(String(record.id))) index.set(String(record.id), record);
    indexes.set(list, index);
  }
  return index.get(String(id));
}
