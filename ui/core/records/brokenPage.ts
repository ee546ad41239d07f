let isBroken = false;

/** A page that breaks takes its forms away: nobody has given up what is typed in them. */
export const noteBrokenPage = (isShown: boolean): void => void (isBroken = isShown);
export const isPageBroken = (): boolean => isBroken;
