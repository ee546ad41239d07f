import { setImmediate as letOthersIn } from 'node:timers/promises';
import { PORTION_MS } from './longRead';
import { Reply } from './reply';

/** A list of more records is written in parts. */
const LONG = 1000;
/** Texts of some 50 kB are written and joined fastest. */
const PART = 30;
const JSON_TYPE = 'application/json; charset=utf-8';

const isPlain = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && Object.getPrototypeOf(value) === Object.prototype;

/** In the list that it is, or in the lists and the groups of lists that it holds. */
function countRecords(value: unknown, depth = 0): number {
  if (Array.isArray(value)) return value.length;
  if (!isPlain(value) || depth > 1) return 0;
  return Object.values(value).reduce<number>((sum, inner) => sum + countRecords(inner, depth + 1), 0);
}

/** Whether writing all its records at once would keep others waiting: then it is for `writeLong`. */
export const isLong = ({ body }: Reply): boolean => countRecords(body) > LONG;

/** The reply with its body in bytes. */
export function writeOut({ status, body, headers }: Reply): Reply {
  if (body === undefined) return new Reply(status, undefined, headers);
  const isBytes = Buffer.isBuffer(body);
  return new Reply(status, isBytes ? body : Buffer.from(JSON.stringify(body)), {
    'content-type': isBytes ? 'application/octet-stream' : JSON_TYPE,
    ...headers,
  });
}

/** Gives the parts of the text; whoever takes them lets others in between. */
function* write(value: unknown): Generator<string> {
  if (countRecords(value) <= PART) yield JSON.stringify(value);
  else if (Array.isArray(value)) {
    for (let from = 0; from < value.length; from += PART)
      yield (from ? ',' : '[') + JSON.stringify(value.slice(from, from + PART)).slice(1, -1);
    yield ']';
  } else {
    let before = '{';
    for (const [name, inner] of Object.entries(value as object)) {
      if (inner === undefined) continue;
      yield `${before}${JSON.stringify(name)}:`;
      yield* write(inner);
      before = ',';
    }
    yield '}';
  }
}

/** The same as `writeOut`, with room for others while it is written. */
export async function writeLong({ status, body, headers }: Reply): Promise<Reply> {
  const parts: Buffer[] = [];
  let began = performance.now();
  for (const part of write(body)) {
    parts.push(Buffer.from(part));
    if (performance.now() - began < PORTION_MS) continue;
    await letOthersIn();
    began = performance.now();
  }
  return writeOut(new Reply(status, Buffer.concat(parts), { 'content-type': JSON_TYPE, ...headers }));
}
