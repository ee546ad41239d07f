import { getUserId, onLoginChange } from './loginStore';

/**
 * What a user has begun, in memory only. It outlasts the end of a session, as over a long lunch, and waits
 * unseen while someone else is signed in.
 */
export function mapOfUser<Key, Value>(): Map<Key, Value> {
  const kept = new Map<Key, Value>();
  const waiting = new Map<number | undefined, [Key, Value][]>();
  let owner = getUserId();
  onLoginChange((record) => {
    if (!record) return;
    if (record.userId === owner) return;
    waiting.set(owner, [...kept]);
    kept.clear();
    owner = record.userId;
    waiting.get(owner)?.forEach(([key, value]) => kept.set(key, value));
    waiting.delete(owner);
  });
  return kept;
}
