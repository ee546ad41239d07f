/** What a storage holds under the key; null when that is nothing, or nothing that can be read. */
export function readJson<T = unknown>(storage: Storage, key: string): T | null {
  try {
    return JSON.parse(storage.getItem(key) || 'null');
  } catch {
    return null;
  }
}
