import { useRef, useState, type PointerEvent } from 'react';

/** Pixels after which it is clear where the finger goes. */
export const DECIDE_DISTANCE = 8;
/** Sideways pixels from which a release counts. */
export const COMMIT_DISTANCE = 80;
/** Beyond that the card follows by this share only, and never further than the last distance. */
export const RESISTANCE = 0.35;
export const MAX_OFFSET = 140;
/** A press on these starts no swipe. */
const INTERACTIVE = 'a, button, input, textarea, select, label, [role="button"]';

interface Options {
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
  disabled: boolean;
}

interface Gesture {
  x: number;
  y: number;
  pointerId: number;
  isHorizontal: boolean;
}

/** Lets an element follow the finger sideways and tells when it was swiped away. */
export function useSwipe({ onSwipeLeft, onSwipeRight, disabled }: Options) {
  const gesture = useRef<Gesture>(undefined);
  const [offset, setOffset] = useState(0);
  const [isSwiping, setSwiping] = useState(false);
  const reset = () => {
    gesture.current = undefined;
    setOffset(0);
    setSwiping(false);
  };

  const handlers = {
    onPointerDown(event: PointerEvent) {
      const isControl = event.target instanceof Element && event.target.closest(INTERACTIVE);
      if (disabled || !event.isPrimary || isControl) return;
      gesture.current = {
        x: event.clientX,
        y: event.clientY,
        pointerId: event.pointerId,
        isHorizontal: false,
      };
    },
    onPointerMove(event: PointerEvent) {
      const start = gesture.current;
      if (!start || event.pointerId !== start.pointerId) return;
      const dx = event.clientX - start.x;
      const [wide, high] = [Math.abs(dx), Math.abs(event.clientY - start.y)];
      if (!start.isHorizontal) {
        if (wide < DECIDE_DISTANCE && high < DECIDE_DISTANCE) return;
        if (wide <= high) {
          // The page is scrolled.
          gesture.current = undefined;
          return;
        }
        start.isHorizontal = true;
        setSwiping(true);
        // A mouse has marked text by now; left marked, the next press there would drag the text, not the card.
        getSelection()?.removeAllRanges();
        event.currentTarget.setPointerCapture?.(event.pointerId);
      }
      const past = Math.max(wide - COMMIT_DISTANCE, 0);
      setOffset(Math.sign(dx) * Math.min(wide - past * (1 - RESISTANCE), MAX_OFFSET));
    },
    onPointerUp(event: PointerEvent) {
      const start = gesture.current;
      reset();
      if (!start?.isHorizontal || event.pointerId !== start.pointerId) return;
      const dx = event.clientX - start.x;
      if (Math.abs(dx) < COMMIT_DISTANCE) return;
      if (dx < 0) onSwipeLeft?.();
      else onSwipeRight?.();
    },
    onPointerCancel: reset,
  };
  return { handlers, offset, isSwiping };
}
