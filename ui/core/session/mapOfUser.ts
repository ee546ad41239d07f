import { readJson } from '../state/readJson';
import { getUserId, onLoginChange } from './loginStore';

type Entries<Key, Value> = [Key, Value][];

/**
 * What a user has begun, in memory. It outlasts the end of a session, as over a long lunch, and waits unseen while
 * someone else is signed in. With a name it also outlasts the window: it is written down when the window closes,
 * and the next one takes it.
 */
export function mapOfUser<Key, Value>(name?: string): Map<Key, Value> {
  const kept = new Map<Key, Value>();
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

  const storageKey = `kestrova.begun.${name}`;
  const stored = readJson<[number, Entries<Key, Value>][]>(localStorage, storageKey) ?? [];
  localStorage.removeItem(storageKey);
  stored.forEach(([userId, entries]) => waiting.set(userId, entries));
  takeWaiting();
  window.addEventListener('pagehide', () => {
    const all = [...waiting, [owner, [...kept]] as const].filter(([id, entries]) => id && entries.length > 0);
    if (all.length > 0) localStorage.setItem(storageKey, JSON.stringify(all));
  });
  return kept;
}
