/** So long a window that is being left waits for a server that doesn't answer. */
const LIMIT_MS = 5000;
const underWay = new Set<Promise<unknown>>();

/** What the screen shows as changed would be lost if the window went before it was sent and answered. */
export function noteChange<R>(change: Promise<R>): Promise<R> {
  const leave = () => void underWay.delete(change);
  underWay.add(change);
  change.then(leave, leave);
  return change;
}

export const isChanging = (): boolean => underWay.size > 0;

export async function changesAnswered(): Promise<void> {
  const limit = new Promise((resolve) => setTimeout(resolve, LIMIT_MS));
  await Promise.race([Promise.allSettled(underWay), limit]);
}
