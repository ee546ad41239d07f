import { useEffect } from 'react';
import { isReachable, newestDialog } from './openDialogs';

/** Gives what is typed while a dialog still reads its record to the first field, as soon as that is there. */
export function useHeldKeys(isReading: boolean): void {
  useEffect(() => {
    if (!isReading) return undefined;
    let typed = '';
    const hold = ({ target, key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
      const isLetter = key.length === 1 && !ctrlKey && !metaKey && !altKey;
      if (isLetter && target === newestDialog()) typed += key;
    };
    document.addEventListener('keydown', hold, true);
    return () => {
      document.removeEventListener('keydown', hold, true);
      const box = newestDialog();
      if (!typed.trim() || !box || document.activeElement !== box) return;
      const field = [...box.querySelectorAll<HTMLInputElement>('.dialog-body input')].find(isReachable);
      field?.focus({ preventScroll: true });
      field?.select();
      if (field) document.execCommand('insertText', false, typed);
    };
  }, [isReading]);
}
