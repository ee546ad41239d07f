import { setImmediate as letOthersIn } from 'node:timers/promises';
import { Reply } from './reply';

/** So many records are written at once. */
const AT_ONCE = 500;
const JSON_TYPE = 'application/json; charset=utf-8';

const isLongList = (value: unknown): value is unknown[] => Array.isArray(value) && value.length > AT_ONCE;
const isPlain = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && Object.getPrototypeOf(value) === Object.prototype;

/** Rows change with the next request; what they hold is replaced then, never changed. */
const copyRow = (record: unknown): unknown =>
  record && typeof record === 'object' && !Array.isArray(record) && !isPlain(record) ? { ...record } : record;

/**
 * For a reply with so many records that writing them would keep others waiting: the same, with the records as they
 * are now.
 */
export function copyLong({ status, body, headers }: Reply): Reply | undefined {
  if (isLongList(body)) return new Reply(status, body.map(copyRow), headers);
  if (!isPlain(body) || !Object.values(body).some(isLongList)) return undefined;
  const copied = Object.entries(body).map(([name, value]) => [
    name,
    isLongList(value) ? value.map(copyRow) : value,
  ]);
  return new Reply(status, Object.fromEntries(copied), headers);
}

/** The reply with its body in bytes. */
export function writeOut({ status, body, headers }: Reply): Reply {
  if (body === undefined) return new Reply(status, undefined, headers);
  const isBytes = Buffer.isBuffer(body);
  return new Reply(status, isBytes ? body : Buffer.from(JSON.stringify(body)), {
    'content-type': isBytes ? 'application/octet-stream' : JSON_TYPE,
    ...headers,
  });
}

async function writeList(list: unknown[]): Promise<Buffer> {
  const parts: Buffer[] = [];
  for (let from = 0; from < list.length; from += AT_ONCE) {
    const records = JSON.stringify(list.slice(from, from + AT_ONCE)).slice(1, -1);
    parts.push(Buffer.from((from ? ',' : '[') + records));
    await letOthersIn();
  }
  return Buffer.concat([...parts, Buffer.from(']')]);
}

/** The same as `writeOut` for what `copyLong` gave, with room for others in between. */
export async function writeLong({ status, body, headers }: Reply): Promise<Reply> {
  const toReply = (bytes: Buffer) =>
    writeOut(new Reply(status, bytes, { 'content-type': JSON_TYPE, ...headers }));
  if (isLongList(body)) return toReply(await writeList(body));
  const parts: Buffer[] = [];
  for (const [name, value] of Object.entries(body as object)) {
    const written = isLongList(value) ? await writeList(value) : JSON.stringify(value);
    if (written === undefined) continue;
    parts.push(Buffer.from(`${parts.length ? ',' : '{'}${JSON.stringify(name)}:`), Buffer.from(written));
  }
  return toReply(Buffer.concat([...parts, Buffer.from('}')]));
}
