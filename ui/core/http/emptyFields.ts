/** Names the fields that came as null on the record itself: whoever copies the record to change it takes them along. */
const CAME_NULL = Symbol('came as null');

type Fields = Record<string, unknown> & { [CAME_NULL]?: string[] };

/** What stands under these names is a list in every reply, and the screens count on it. */
const LISTS = new Set([
  'completedTasks',
  'items',
  'pendingReviewTasks',
  'permissions',
  'startedTasks',
  'statusCounts',
  'tags',
  'team',
  'teams',
  'users',
]);

/** Servers write null for what is empty. As a missing value it takes the default that every reader has for it. */
export function nullsAsMissing<T>(body: T): T {
  if (typeof body !== 'object' || body === null) return body;
  if (Array.isArray(body)) {
    for (const one of body) nullsAsMissing(one);
    return body;
  }
  const record = body as Fields;
  let nulls: string[] | undefined;
  for (const name in record) {
    const value = record[name];
    if (value === null) {
      record[name] = LISTS.has(name) ? [] : undefined;
      (nulls ??= []).push(name);
      // A long list has hundreds of thousands of plain values: each call would hold up its drawing.
    } else if (typeof value === 'object') nullsAsMissing(value);
  }
  if (nulls) record[CAME_NULL] = nulls;
  return body;
}

const isStillEmpty = (name: string, value: unknown) =>
  value === undefined || (LISTS.has(name) && Array.isArray(value) && value.length === 0);

/** A record goes back to the server with the nulls that it came with, unless they were given a value. */
export function withItsNulls(body: unknown): unknown {
  if (Array.isArray(body)) return body.map(withItsNulls);
  if (typeof body !== 'object' || body === null || Object.getPrototypeOf(body) !== Object.prototype)
    return body;
  const { [CAME_NULL]: nulls, ...fields } = body as Fields;
  return Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [
      name,
      nulls?.includes(name) && isStillEmpty(name, value) ? null : withItsNulls(value),
    ]),
  );
}
