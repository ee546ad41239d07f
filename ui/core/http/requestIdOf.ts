const ids = new WeakMap<object, { id: string; text?: string }>();

/**
 * For what is sent without a draft: a chosen file, or a row as it was read, with what was `entered` for it. However often it
 * is sent, it counts once; what it becomes is another object.
 */
export function requestIdOf(what: object, entered?: object): string {
  const text = JSON.stringify(entered);
  const known = ids.get(what);
  if (known && known.text === text) return known.id;
  const id = crypto.randomUUID();
  ids.set(what, { id, text });
  return id;
}
