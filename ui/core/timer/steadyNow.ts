const begun = Date.now() - performance.now();

/** The time, which goes on when the computer's clock is set back; after a sleep the clock is ahead and counts. */
export const steadyNow = (): number => Math.max(Date.now(), Math.round(begun + performance.now()));
