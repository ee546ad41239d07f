const ids = new WeakMap<object, string>();

/**
 * For what is sent without being typed: a chosen file, or a row as it was read. However often it is sent, it counts once;
 * what it becomes is another object.
 */
export function requestIdOf(what: object): string {
  const id = ids.get(what) ?? crypto.randomUUID();
  ids.set(what, id);
  return id;
}
