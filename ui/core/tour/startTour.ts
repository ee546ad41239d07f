import type { Alignment, DriveStep, Side } from 'driver.js';

export interface TourStep {
  /** Value of the "data-tour" attribute on the element to highlight; without one the text stands in the middle. */
  anchor?: string;
  title: string;
  description: string;
  side?: Side;
  align?: Alignment;
}

interface TourSettings {
  nextBtn?: string;
  prevBtn?: string;
  doneBtn?: string;
  /** Leaves out the steps whose element does not show on the page now. */
  dropMissing?: boolean;
  /** For tours across tabs: shows the tab that holds the step (0 at the start) and tells whether it named one. */
  showTabOf?: (step: number) => boolean;
}

/** What a tab needs to be drawn before the overlay looks for its elements. */
const TAB_DELAY_MS = 80;
/** A tab that still loads may take this long to show what the step points at. */
const SLOW_TAB_MS = 10_000;
const LOADING = '[aria-busy="true"]';
const pause = () => new Promise((resolve) => setTimeout(resolve, TAB_DELAY_MS));

const pagePath = () => window.location.hash.split('?')[0];

const selectorOf = (anchor: string) => `[data-tour="${CSS.escape(anchor)}"]`;

/** A frame whose only button the user may not see is there, but takes no room. */
function isShown(anchor: string): boolean {
  const box = document.querySelector(selectorOf(anchor))?.getBoundingClientRect();
  return !!box && box.width > 0 && box.height > 0;
}

/** Waits for the step's element as long as the page loads; some elements are not there for everybody. */
async function tabDrawn(anchor: string | undefined): Promise<void> {
  const end = Date.now() + SLOW_TAB_MS;
  await pause();
  while (anchor && !document.querySelector(selectorOf(anchor)) && Date.now() < end) {
    const wasLoading = document.querySelector(LOADING);
    await pause();
    if (!wasLoading && !document.querySelector(LOADING)) return;
  }
}

const toDriveStep = ({ anchor, title, description, side, align }: TourStep): DriveStep => ({
  element: anchor ? selectorOf(anchor) : undefined,
  popover: { title, description, side, align },
});

/** Darkens the page and walks through the steps, one highlighted element after another. */
export async function startTour(steps: readonly TourStep[], settings: TourSettings = {}): Promise<void> {
  const { nextBtn = 'Next →', prevBtn = '← Back', doneBtn = 'Done', dropMissing, showTabOf } = settings;
  const [{ driver }] = await Promise.all([import('driver.js'), import('./tourOverlay.css')]);
  const shown = dropMissing ? steps.filter(({ anchor }) => !anchor || isShown(anchor)) : steps;
  if (shown.length === 0) return;

  const opener = document.activeElement as HTMLElement | null;
  let at = 0;
  const goTo = async (step: number, move: () => void) => {
    at = Math.max(0, Math.min(step, shown.length - 1));
    if (showTabOf?.(at)) await tabDrawn(shown[at]?.anchor);
    // The user may have closed the tour meanwhile.
    if (tour.isActive()) move();
  };
  const tour = driver({
    steps: shown.map(toDriveStep),
    animate: true,
    // A dialog opened from what is highlighted would lie under the overlay, out of reach.
    disableActiveInteraction: true,
    showProgress: true,
    showButtons: ['next', 'previous', 'close'],
    nextBtnText: nextBtn,
    prevBtnText: prevBtn,
    doneBtnText: doneBtn,
    overlayOpacity: 0.45,
    stagePadding: 6,
    stageRadius: 10,
    popoverClass: 'vantrel-tour-popover',
    onDestroyed: () => {
      window.removeEventListener('hashchange', endOnLeave);
      opener?.focus({ preventScroll: true });
    },
    onNextClick: () => void goTo(at + 1, () => tour.moveNext()),
    onPrevClick: () => void goTo(at - 1, () => tour.movePrevious()),
  });
  // The way back, or a session that ends, takes the page away from under the overlay.
  const page = pagePath();
  const endOnLeave = () => pagePath() !== page && tour.destroy();
  window.addEventListener('hashchange', endOnLeave);
  if (showTabOf) {
    showTabOf(0);
    await tabDrawn(shown[0]?.anchor);
  }
  tour.drive();
}
