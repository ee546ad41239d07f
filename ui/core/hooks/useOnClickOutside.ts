import { useEffect, useRef, type RefObject } from 'react';

type ElementRef = RefObject<Element | null>;

/** Runs the handler when the pointer goes down outside every given element. */
export function useOnClickOutside(
  elements: ElementRef | readonly ElementRef[],
  handler: (event: PointerEvent) => void,
  active = true,
): void {
  const newest = useRef({ elements, handler });
  useEffect(() => {
    newest.current = { elements, handler };
  });
  useEffect(() => {
    if (!active) return;
    const listen = (event: PointerEvent) => {
      const { elements: inside, handler: tell } = newest.current;
      const target = event.target as Element;
      // The list of a select is drawn in a layer of its own, yet belongs to the select inside.
      if (target.closest('.tsheet-select__menu-portal')) return;
      const refs = 'current' in inside ? [inside] : inside;
      if (!refs.some((ref) => ref.current?.contains(target))) tell(event);
    };
    // In the capture phase no widget can keep the event to itself.
    document.addEventListener('pointerdown', listen, true);
    return () => document.removeEventListener('pointerdown', listen, true);
  }, [active]);
}
