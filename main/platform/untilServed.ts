import { setTimeout as pause } from 'node:timers/promises';

const LIMIT_MS = 10_000;
const PAUSE_MS = 50;

/** A service on this computer may be starting beside us; one elsewhere is not ours to wait for. */
export async function untilServed(address: string): Promise<void> {
  if (!/^http:\/\/(127\.0\.0\.1|localhost)\b/.test(address)) return;
  const end = Date.now() + LIMIT_MS;
  while (Date.now() < end) {
    try {
      await fetch(address, { method: 'HEAD' });
      return;
    } catch {
      await pause(PAUSE_MS);
    }
  }
}
