import { readJson } from '../state/readJson';

/**
 * What a window writes down for the next one, under its own name: two windows at once don't overwrite each other's
 * notes, and none takes those of a window that still stands. One that crashed is known by the lock it lost.
 */
const windowId = `${Date.now()}-${Math.random()}`;
const OPEN = '@open:';
const CLOSED = '@closed:';
const lockOf = (id: string) => `kestrova.window.${id}`;
const noteOf = (name: string, state: string) => `${name}${state}${windowId}`;

/** Windows that ended without a word, by crash or power cut. */
let ended: ReadonlySet<string> = new Set();

/** Called once, before the first note is taken. */
export async function findEndedWindows(): Promise<void> {
  try {
    void navigator.locks.request(lockOf(windowId), () => new Promise(() => undefined)).catch(() => undefined);
    const { held = [], pending = [] } = await navigator.locks.query();
    const standing = new Set([...held, ...pending].map(({ name }) => name));
    const noted = Object.keys(localStorage).flatMap((key) => key.split(OPEN).slice(1));
    ended = new Set(noted.filter((id) => !standing.has(lockOf(id))));
  } catch {
    // Without locks only windows that were closed leave something.
  }
}

/** Puts the text in place of the note before; without one, nothing is left. Gives whether there was room. */
export function writeNote(name: string, text: string | undefined, isClosing = false): boolean {
  try {
    if (text === undefined || isClosing) localStorage.removeItem(noteOf(name, OPEN));
    if (text !== undefined) localStorage.setItem(noteOf(name, isClosing ? CLOSED : OPEN), text);
    return true;
  } catch {
    return false;
  }
}

const windowIn = (key: string) => key.slice(key.lastIndexOf(':') + 1);

/** The notes of that name which former windows left, that of the newest window last, each given once. One that isn't wanted yet stays. */
export function takeNotes<T>(name: string, isWanted = (_note: T) => true): T[] {
  const keys = Object.keys(localStorage).filter((key) => {
    if (key.startsWith(name + CLOSED)) return true;
    return key.startsWith(name + OPEN) && ended.has(key.slice((name + OPEN).length));
  });
  // The storage itself has no order.
  keys.sort((one, other) => (windowIn(one) < windowIn(other) ? -1 : 1));
  return keys.flatMap((key) => {
    const note = readJson<T>(localStorage, key);
    if (note !== null && !isWanted(note)) return [];
    localStorage.removeItem(key);
    return note === null ? [] : [note];
  });
}
