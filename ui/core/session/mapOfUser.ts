import { getUserId, onLoginChange } from './loginStore';
import { takeNotes, writeNote } from './windowNotes';

/** An entry as it is written down, with the user whose it is. */
type Noted<Key, Value> = [userId: number, key: Key, value: Value];

/** A pause in typing. */
const PAUSE_MS = 400;

/** Tells of each change; what is gone, as a saved text, is gone `atOnce`. */
class ToldMap<Key, Value> extends Map<Key, Value> {
  constructor(private onChange?: (atOnce: boolean) => void) {
    super();
  }

  override set(key: Key, value: Value): this {
    const isNew = this.get(key) !== value;
    super.set(key, value);
    if (isNew) this.onChange?.(false);
    return this;
  }
  override delete(key: Key): boolean {
    const wasThere = super.delete(key);
    if (wasThere) this.onChange?.(true);
    return wasThere;
  }
}

/** Who is signed in, or was last. */
let owner = getUserId();
onLoginChange((record) => {
  if (record) owner = record.userId;
});

/**
 * What a user has begun, in memory. It outlasts the end of a session, as over a long lunch, and waits unseen while
 * someone else is signed in. With a name it also outlasts the window, and its crash: it is written down at each pause
 * in typing, and the next window takes it. Gives the map of whoever is signed in; what is sent keeps hold of it until
 * the answer comes, which may find somebody else at the window.
 */
export function mapOfUser<Key, Value>(
  name?: string,
  /** For what two windows have left under one key. */
  merge = (_one: Value, other: Value): Value => other,
): () => Map<Key, Value> {
  const maps = new Map<number | undefined, ToldMap<Key, Value>>();
  const noteName = `kestrova.begun.${name}`;
  let written: string | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const write = (isClosing = false) => {
    clearTimeout(timer);
    const all = [...maps].flatMap(([userId, entries]) =>
      userId ? [...entries].map(([key, value]) => JSON.stringify([userId, key, value])) : [],
    );
    const note = () => (all.length > 0 ? `[${all.join()}]` : undefined);
    if (note() === written && !isClosing) return;
    // In a full storage the largest text gives way to the others.
    while (!writeNote(noteName, note(), isClosing) && all.length > 0) {
      const largest = all.reduce((a, b) => (b.length > a.length ? b : a));
      all.splice(all.indexOf(largest), 1);
    }
    written = note();
  };
  const onChange = (atOnce: boolean) => {
    clearTimeout(timer);
    if (atOnce) write();
    else timer = setTimeout(write, PAUSE_MS);
  };

  const mapOf = (userId: number | undefined): Map<Key, Value> => {
    let map = maps.get(userId);
    if (!map) {
      map = new ToldMap(name ? onChange : undefined);
      maps.set(userId, map);
    }
    return map;
  };
  if (name) {
    // A note of another make must not keep the window from opening.
    const noted = takeNotes<Noted<Key, Value>[]>(noteName).flat().filter(Array.isArray);
    for (const [userId, key, value] of noted) {
      const map = mapOf(userId);
      const known = map.get(key);
      map.set(key, known === undefined ? value : merge(known, value));
    }
    write();
    window.addEventListener('pagehide', () => write(true));
  }
  return () => mapOf(getUserId() ?? owner);
}
