import type { TextKey } from '@/catalogue/textKey';
import { mapOfUser } from '../session/mapOfUser';
import { joined, type Draft } from './draft';
import type { Together } from './together';

/** What is kept of a draft: for a new record also the id of its request and, where it holds more than that, what it was begun with. */
export interface Kept<T> {
  draft: Draft<T>;
  requestId?: string;
  start?: T;
}

interface Rules<T> {
  together?: Together<T>;
  /** How the fields are called when a colleague has changed one as well. */
  labels?: Partial<Record<keyof T, TextKey>>;
  /** New records come with more than what is typed, as a copy of another one does, or one that follows it in the same form. */
  keepsStart?: boolean;
  /** They wait in their page for their user, who may look at another one without a question. */
  waits?: boolean;
}

/** Each under a key of its own, so that two windows don't cost each other a word. */
function keptDrafts<T extends object>(name: string) {
  const drafts = mapOfUser<string, Kept<T>>(name, joined);
  /** They don't come back in this window. When it ends before the answer is there, the next one has them. */
  const underWay = new Set<string>();
  return {
    /** The last one last. */
    list: (): [string, Kept<T>][] => [...drafts()].filter(([key]) => !underWay.has(key)),
    get: (key: string): Kept<T> | undefined => drafts().get(key),
    isUnderWay: (key: string): boolean => underWay.has(key),

    keep(key: string, left: Kept<T> | undefined): void {
      if (left) drafts().set(key, left);
      else drafts().delete(key);
    },

    /** Once stored it is over, but for what `restOf` leaves; whoever is signed in by then, a refused one is its owner's. */
    async send<R>(
      key: string,
      save: () => Promise<R>,
      isStored: (reply: R) => boolean,
      restOf: (draft: Draft<T>) => Draft<T>,
    ): Promise<R> {
      const mine = drafts();
      underWay.add(key);
      try {
        const reply = await save();
        if (!isStored(reply)) return reply;
        const draft = restOf(mine.get(key)?.draft ?? {});
        if (Object.keys(draft).length > 0) mine.set(key, { draft });
        else mine.delete(key);
        return reply;
      } finally {
        underWay.delete(key);
      }
    },
  };
}

/**
 * One kind of record that is edited. With a name its drafts outlast a reload, a crash and the session. They are written
 * down readable: never for a record with a password.
 */
export const draftsOf = <T extends object>(name?: string, rules: Rules<T> = {}) => ({
  ...rules,
  kept: name === undefined ? undefined : keptDrafts<T>(name),
});
export type Drafts<T extends object> = ReturnType<typeof draftsOf<T>>;
