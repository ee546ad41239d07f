/*
 * Fires made-up mouse and key events at a document on which dropStrayPress listens, and checks
 * which of them still take effect. The listeners remember the last press across tests; a press
 * with detail 1 is never dropped and sets that memory anew, so each mouse test starts with one.
 */
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { registerDialog } from './openDialogs';
import { dropStrayPress } from './dropStrayPress';

const done: string[] = [];
/** The nth press in a row at one place, on the button that stands there now. */
const press = (button: Element, detail: number) => {
  // The order matters: mousedown decides whether the press is stray, and click only follows that
  // decision.
  for (const type of ['mousedown', 'mouseup', 'click'])
    button.dispatchEvent(new MouseEvent(type, { detail, bubbles: true, cancelable: true }));
};
/**
 * `what` runs within the click, so it can change the page between the first and the second press.
 */
const show = (names: string[], what?: (name: string) => void) => {
  document.body.replaceChildren(
    ...names.map((name) => {
      const button = document.createElement('button');
      button.textContent = name;
      button.onclick = () => {
        done.push(name);
        what?.(name);
      };
      return button;
    }),
  );
};
const first = () => document.querySelector('button')!;

// Once for the file, as the listeners stay on the document.
beforeAll(dropStrayPress);
beforeEach(() => void done.splice(0));

it('removes one by a double click, but goes on with a button that was only drawn anew', () => {
  show(['Remove Arjun', 'Remove Meera'], () => show(['Remove Meera']));
  press(first(), 1);
  // The first press left the sign "Remove Arjun,,," and the button there now gives "Remove
  // Meera,,,", so this press is dropped.
  press(first(), 2);
  expect(done).toEqual(['Remove Arjun']);

  // The new button is another element with the same sign, so both presses count.
  show(['Next'], () => show(['Next']));
  press(first(), 1);
  press(first(), 2);
  expect(done).toEqual(['Remove Arjun', 'Next', 'Next']);
});

it('pauses by a double click, and resumes with the next press', () => {
  show(['Pause'], () => (first().textContent = first().textContent === 'Pause' ? 'Resume' : 'Pause'));
  press(first(), 1);
  press(first(), 2);
  expect(first().textContent).toBe('Resume');
  press(first(), 1);
  expect(first().textContent).toBe('Pause');
});

it('opens a menu and ticks a box by a double click, and marks a word in a field whose list it opens', () => {
  show(['Menu'], () => (first().ariaExpanded = String(first().ariaExpanded !== 'true')));
  press(first(), 1);
  press(first(), 2);
  expect(first().ariaExpanded).toBe('true');

  document.body.innerHTML = '<label>Done<input type="checkbox" /></label><input role="combobox" />';
  const [label, box, field] = [...document.querySelectorAll('label, input')] as HTMLInputElement[];
  press(label!, 1);
  // The sign went from "Done false" to "Done true"; let through, this press would untick the box.
  press(label!, 2);
  expect(box!.checked).toBe(true);
  field!.onclick = ({ detail }) => {
    done.push(`field ${detail}`);
    // For an input the sign leaves out aria-expanded, so an opened list doesn't drop the second
    // press.
    field!.ariaExpanded = 'true';
  };
  press(field!, 1);
  press(field!, 2);
  expect(done.slice(-2)).toEqual(['field 1', 'field 2']);
});

it('answers no question that the first press has asked', () => {
  show(['Delete'], () => {
    show(['Yes']);
    registerDialog(document.body, 0, null);
  });
  press(first(), 1);
  press(first(), 2);
  expect(done).toEqual(['Delete']);
  press(first(), 1);
  expect(done).toEqual(['Delete', 'Yes']);
});

it('presses nothing more by an Enter that is held down, but writes on with it', () => {
  show(['Deactivate']);
  document.body.append(document.createElement('textarea'));
  // dispatchEvent returns false once a listener has prevented a cancelable event.
  const isDropped = (target: Element, repeat: boolean) =>
    !target.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true }),
    );
  expect([isDropped(first(), false), isDropped(first(), true)]).toEqual([false, true]);
  expect(isDropped(document.querySelector('textarea')!, true)).toBe(false);
});
