/** The same choice with one entry more or less. */
export function toggled<T>(chosen: ReadonlySet<T>, entry: T): ReadonlySet<T> {
  const next = new Set(chosen);
  if (!next.delete(entry)) next.add(entry);
  return next;
}
