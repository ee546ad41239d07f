export const NARROW_BELOW = 992;

/** Asked when a screen is drawn, not kept up to date. */
export const isMobileOrTabletWidth = (): boolean => window.innerWidth < NARROW_BELOW;
