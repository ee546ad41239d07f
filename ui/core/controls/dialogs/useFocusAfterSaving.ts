import { useEffect, useLayoutEffect, useRef } from 'react';
import { newestDialog } from './openDialogs';

/**
 * What is disabled during a save loses the focus. After a refusal the user goes on at the field that it names, or from
 * where the focus was.
 */
export function useFocusAfterSaving(isSaving: boolean): void {
  const focused = useRef<Element>(null);
  // Before the browser takes the focus away.
  useLayoutEffect(() => {
    if (isSaving) focused.current = document.activeElement;
  }, [isSaving]);
  useEffect(() => {
    if (isSaving || !focused.current) return;
    const wrong = newestDialog()?.querySelector<HTMLElement>('[aria-invalid="true"]');
    if (wrong) wrong.focus();
    else if (document.activeElement === document.body) (focused.current as HTMLElement).focus();
    focused.current = null;
  }, [isSaving]);
}
