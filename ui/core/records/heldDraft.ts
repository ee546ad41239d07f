import { onLoginChange } from '../session/loginStore';
import { noteBack } from './brokenPage';
import { arrived, isChanged, type Draft } from './draft';
import type { Drafts, Kept } from './draftsOf';

/** A record in its form. */
export interface Held<T> {
  /** What the form was opened for. */
  source: string | number;
  key: string;
  /** As it was read last, and with what was stored since. */
  read?: T;
  record?: T;
  draft: Draft<T>;
  /** Names exactly these entries, so that a new record is stored once however often they are sent. */
  requestId: string;
  /** Left by a window or a session that ended. */
  left?: Kept<T>;
  isBack: boolean;
  /** Names the form; a record that is created keeps the one in which it was written. */
  form: number;
}

let forms = 0;
export const nameForm = (): number => ++forms;
/** What this session has kept, and of which form: there its user knows of it, as after a look at another page. */
let keptHere = new WeakMap<object, string | number>();
onLoginChange((login) => {
  if (!login) keptHere = new WeakMap();
});

export function keepHeld<T extends object>(
  { kept, keepsStart, together }: Drafts<T>,
  { source, key, draft, requestId }: Held<T>,
  start: T,
): void {
  const isNew = typeof source === 'string';
  const isBegun = isNew ? isChanged(draft, start, together) : Object.keys(draft).length > 0;
  const work = isBegun ? { draft, ...(isNew && { requestId, ...(keepsStart && { start }) }) } : undefined;
  if (work) keptHere.set(work, source);
  kept?.keep(key, work);
}

/** Under it a new record's entries are kept. */
export const nameNew = (sort: string) => `${sort} ${crypto.randomUUID()}`;

export function begin<T extends object>({ kept }: Drafts<T>, source: string | number, read?: T): Held<T> {
  const isNew = typeof source === 'string';
  const begun = isNew ? kept?.list().findLast(([key]) => key.startsWith(`${source} `))?.[0] : undefined;
  const key = isNew ? (begun ?? nameNew(source)) : String(source);
  const left = kept?.get(key);
  if (left) noteBack(left, () => kept?.keep(key, undefined));
  const requestId = left?.requestId ?? crypto.randomUUID();
  return follow({ source, key, draft: {}, requestId, left, isBack: false, form: nameForm() }, read);
}

/** The record has been read, for the first time or once more. */
export function follow<T extends object>(held: Held<T>, read?: T): Held<T> {
  if (!read) return held;
  if (held.record) return { ...held, read, record: read, draft: arrived(held.draft, held.record, read) };
  if (!held.left) return { ...held, read, record: read };
  const record = held.left.start ?? read;
  const { draft } = held.left;
  // It may have been stored after all.
  return isChanged(draft, record)
    ? { ...held, read, record, draft, isBack: keptHere.get(held.left) !== held.source }
    : { ...held, read, record };
}
