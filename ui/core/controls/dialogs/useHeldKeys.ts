import { useEffect } from 'react';
import { isReachable, newestDialog } from './openDialogs';

/** Unless the user has gone somewhere else in the dialog. */
function enterFirstField(typed: string): void {
  const box = newestDialog();
  if (!box || document.activeElement !== box) return;
  const field = [...box.querySelectorAll<HTMLInputElement>('.dialog-body input')].find(isReachable);
  field?.focus({ preventScroll: true });
  field?.select();
  if (field && typed) document.execCommand('insertText', false, typed);
}

/**
 * Gives what is typed while a dialog still reads to its first field, as soon as that is there. In a new record that
 * field has the focus in any case, as in a dialog that is there at once.
 */
export function useHeldKeys(isReading: boolean, isNew = false): void {
  useEffect(() => {
    if (!isReading) {
      if (isNew) enterFirstField('');
      return undefined;
    }
    let typed = '';
    const hold = ({ target, key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
      const isLetter = key.length === 1 && !ctrlKey && !metaKey && !altKey;
      if (isLetter && target === newestDialog()) typed += key;
    };
    document.addEventListener('keydown', hold, true);
    return () => {
      document.removeEventListener('keydown', hold, true);
      if (typed.trim()) enterFirstField(typed);
    };
  }, [isReading, isNew]);
}
