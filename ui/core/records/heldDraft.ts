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
  /** The record that was made of a new one by a save of which only the first half passed. */
  madeId?: number;
  /** An earlier try may have stored it, also with nothing typed, as a copy. */
  isSent?: boolean;
  /** Left by a window or a session that ended. */
  left?: Kept<T>;
  isBack: boolean;
  /** Names the form; a record that is created keeps the one in which it was written. */
  form: number;
}

let forms = 0;
export const nameForm = (): number => ++forms;
/** What this session has kept: its user knows of it, as after a look at another page. */
let keptHere = new WeakSet<object>();
onLoginChange((login) => {
  if (!login) keptHere = new WeakSet();
});

export function keepHeld<T extends object>(
  { kept, keepsStart, together }: Drafts<T>,
  source: string | number,
  key: string,
  draft: Draft<T>,
  start: T,
): void {
  const isNew = typeof source === 'string';
  const isBegun = isNew ? isChanged(draft, start, together) : Object.keys(draft).length > 0;
  const work = isBegun ? { draft, ...(isNew && keepsStart && { start }) } : undefined;
  if (work) keptHere.add(work);
  kept?.keep(key, work);
}

/** Under it a new record's entries are kept; its last word is the id with which the record is sent. */
export const nameNew = (sort: string) => `${sort} ${crypto.randomUUID()}`;

export function begin<T extends object>({ kept }: Drafts<T>, source: string | number, read?: T): Held<T> {
  const isNew = typeof source === 'string';
  const begun = isNew ? kept?.list().findLast(([key]) => key.startsWith(`${source} `))?.[0] : undefined;
  const key = isNew ? (begun ?? nameNew(source)) : String(source);
  const left = kept?.get(key);
  if (left) noteBack(left, () => kept?.keep(key, undefined));
  return follow({ source, key, draft: {}, left, isBack: false, form: nameForm() }, read);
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
    ? { ...held, read, record, draft, isBack: !keptHere.has(held.left) }
    : { ...held, read, record };
}
