import { getUserId, onLoginChange } from './loginStore';

/**
 * What a user has begun, in memory only. It outlasts the end of a session, as over a long lunch, and is gone
 * as soon as someone else signs in.
 */
export function mapOfUser<Key, Value>(): Map<Key, Value> {
  const kept = new Map<Key, Value>();
  let owner = getUserId();
  onLoginChange((record) => {
    if (!record) return;
    if (record.userId !== owner) kept.clear();
    owner = record.userId;
  });
  return kept;
}
