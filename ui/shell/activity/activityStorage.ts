import { readJson } from '@/core/state/readJson';
import type { ActivityEvent } from '@/core/types/activityEvent';

export const QUEUE_KEY = 'kestrova.activity.queue.v1';
export const DEVICE_KEY = 'kestrova.activity.deviceId';
export const SESSION_KEY = 'kestrova.activity.sessionId';

/** Storage can be full, switched off or hold nonsense; the tracker then goes on without it. */
export function attempt<T>(action: () => T): T | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}

export function readQueue(userId: string): ActivityEvent[] {
  const stored = readJson<{ userId?: unknown; items?: unknown }>(localStorage, QUEUE_KEY);
  return stored?.userId === userId && Array.isArray(stored.items) ? stored.items : [];
}

export function writeQueue(userId: string, items: ActivityEvent[]): void {
  attempt(() => localStorage.setItem(QUEUE_KEY, JSON.stringify({ userId, items })));
}

export function deviceId(): string {
  const id = attempt(() => {
    const known = localStorage.getItem(DEVICE_KEY);
    if (known) return known;
    const made = crypto.randomUUID();
    localStorage.setItem(DEVICE_KEY, made);
    return made;
  });
  return id ?? 'unknown-device';
}
