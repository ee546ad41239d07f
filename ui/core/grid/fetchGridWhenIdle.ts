/** After the first screen's own reads. */
const WAIT_MS = 2_000;

export const loadGrid = () => import('./LoadedGrid');

/** Brings the table's code before the first screen that needs it, once there is nothing else to do. */
export function fetchGridWhenIdle(): (() => void) | undefined {
  if (!('requestIdleCallback' in window)) return undefined;
  let idle = 0;
  const timer = setTimeout(() => {
    // Whoever opens a table before that, or after it failed, fetches it then.
    idle = requestIdleCallback(() => void loadGrid().catch(() => undefined));
  }, WAIT_MS);
  return () => {
    clearTimeout(timer);
    cancelIdleCallback(idle);
  };
}
