let isBroken = false;
/** What came back into forms that were not drawn with it yet, and the way to give it up. */
const undrawn = new Map<object, () => void>();
const suspects = new WeakSet<object>();

export const noteBack = (work: object, giveUp: () => void): void => void undrawn.set(work, giveUp);
export const noteDrawn = (work: object): void => void undrawn.delete(work);
export const isPageBroken = (): boolean => isBroken;

/** A page that breaks takes its forms away: nobody has given up what is typed in them. */
export function noteBrokenPage(isShown: boolean): void {
  isBroken = isShown;
  if (!isShown) return;
  // What breaks its form time and again, as after an update, would keep it closed for good.
  for (const [work, giveUp] of undrawn) {
    if (suspects.has(work)) giveUp();
    suspects.add(work);
  }
  undrawn.clear();
}
