/** How far the server's clock is ahead of this computer's. */
let ahead = 0;

/** Told with the date that each answer bears. */
export function noteServerTime(date: unknown): void {
  const time = Date.parse(String(date));
  if (!Number.isNaN(time)) ahead = time - Date.now();
}

export const serverNow = (): number => Date.now() + ahead;
