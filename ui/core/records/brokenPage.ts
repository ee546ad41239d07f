/** What came back into forms that were not drawn with it yet, and the way to give it up. */
const undrawn = new Map<object, () => void>();
const suspects = new WeakSet<object>();

export const noteBack = (work: object, giveUp: () => void): void => void undrawn.set(work, giveUp);
export const noteDrawn = (work: object): void => void undrawn.delete(work);

/** What breaks its form time and again, as after an update, would keep it closed for good. */
export function noteBrokenPage(): void {
  for (const [work, giveUp] of undrawn) {
    if (suspects.has(work)) giveUp();
    suspects.add(work);
  }
  undrawn.clear();
}
