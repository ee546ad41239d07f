import { getUserId, onLoginChange } from './loginStore';
import { takeNotes, writeNote } from './windowNotes';

type Entries<Key, Value> = [Key, Value][];
/** An entry as it is written down, with the user whose it is. */
type Noted<Key, Value> = [userId: number, key: Key, value: Value];

/** A pause in typing. */
const PAUSE_MS = 400;

/** Tells of each change; what is gone, as a saved text, is gone `atOnce`. */
class ToldMap<Key, Value> extends Map<Key, Value> {
  onChange?: (atOnce: boolean) => void;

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

/**
 * What a user has begun, in memory. It outlasts the end of a session, as over a long lunch, and waits unseen while
 * someone else is signed in. With a name it also outlasts the window, and its crash: it is written down at each pause
 * in typing, and the next window takes it.
 */
export function mapOfUser<Key, Value>(name?: string): Map<Key, Value> {
  const kept = new ToldMap<Key, Value>();
  const waiting = new Map<number | undefined, Entries<Key, Value>>();
  let owner = getUserId();
  const takeWaiting = () => {
    waiting.get(owner)?.forEach(([key, value]) => kept.set(key, value));
    waiting.delete(owner);
  };
  onLoginChange((record) => {
    if (!record || record.userId === owner) return;
    waiting.set(owner, [...kept]);
    kept.clear();
    owner = record.userId;
    takeWaiting();
  });
  if (!name) return kept;

  const noteName = `kestrova.begun.${name}`;
  let written: string | undefined;
  const write = (isClosing = false) => {
    clearTimeout(timer);
    const all = [...waiting, [owner, [...kept]] as const].flatMap(([userId, entries]) =>
      userId ? entries.map(([key, value]) => JSON.stringify([userId, key, value])) : [],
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
  let timer: ReturnType<typeof setTimeout> | undefined;

  for (const [userId, key, value] of takeNotes<Noted<Key, Value>[]>(noteName).flat())
    waiting.set(userId, [...(waiting.get(userId) ?? []), [key, value]]);
  takeWaiting();
  write();
  kept.onChange = (atOnce) => {
    clearTimeout(timer);
    if (atOnce) write();
    else timer = setTimeout(write, PAUSE_MS);
  };
  window.addEventListener('pagehide', () => write(true));
  return kept;
}
