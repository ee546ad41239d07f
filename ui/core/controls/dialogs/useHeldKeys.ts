import { useEffect } from 'react';
import { focusableIn, isReachable, newestDialog } from './openDialogs';

const TEXT = 'input, textarea, [contenteditable="true"]';

const drawn = () => new Promise((done) => setTimeout(done));

function enter(field: HTMLElement | undefined): void {
  field?.focus({ preventScroll: true });
  // As Tab does.
  if (field instanceof HTMLInputElement) field.select();
}

/** Unless the user has gone somewhere else in the dialog. */
function enterFirstField(box: HTMLElement | undefined): void {
  if (box && document.activeElement === box)
    enter([...box.querySelectorAll<HTMLElement>('.dialog-body input')].find(isReachable));
}

/** Selects take what was typed into them when they hear of the key. */
function pressTab(box: HTMLElement): void {
  const from = document.activeElement as HTMLElement;
  from.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true, cancelable: true }));
  const stops = focusableIn(box);
  enter(stops[stops.indexOf(from) + 1]);
}

/**
 * For a dialog whose fields come late: the first one gets the focus then, as in a dialog that is there at once. What was
 * typed meanwhile goes into it and, after a Tab, into the next ones; a blank would else press "Close".
 */
export function useHeldKeys(isReading: boolean): void {
  useEffect(() => {
    if (!isReading) {
      enterFirstField(newestDialog());
      return undefined;
    }
    let keys = '';
    let isTyping = false;
    const hold = (event: KeyboardEvent) => {
      const { key, isTrusted, ctrlKey, metaKey, altKey, shiftKey } = event;
      const held = key === 'Tab' && !shiftKey ? '\t' : key;
      if (!isTrusted || held.length !== 1 || ctrlKey || metaKey || altKey) return;
      if (!isTyping && event.target !== newestDialog()) return;
      keys += held;
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    const typeHeld = async () => {
      const box = newestDialog();
      enterFirstField(box);
      isTyping = box !== undefined && document.activeElement !== box;
      while (isTyping && box?.isConnected && keys) {
        const text = /^[^\t]*/.exec(keys)?.[0] ?? '';
        keys = keys.slice(text.length || 1);
        if (!text) pressTab(box);
        // On a button it would still go to the field before.
        else if (document.activeElement?.matches(TEXT)) document.execCommand('insertText', false, text);
        await drawn();
      }
      document.removeEventListener('keydown', hold, true);
    };
    document.addEventListener('keydown', hold, true);
    return () => void typeHeld();
  }, [isReading]);
}
