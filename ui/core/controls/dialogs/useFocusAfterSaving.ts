import { useEffect, useLayoutEffect, useRef } from 'react';

/** What is disabled during a save loses the focus; after a refusal the user goes on from where it was. */
export function useFocusAfterSaving(isSaving: boolean): void {
  const focused = useRef<Element>(null);
  // Before the browser takes the focus away.
  useLayoutEffect(() => {
    if (isSaving) focused.current = document.activeElement;
  }, [isSaving]);
  useEffect(() => {
    if (!isSaving && document.activeElement === document.body)
      (focused.current as HTMLElement | null)?.focus();
  }, [isSaving]);
}
