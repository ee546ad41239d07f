import { mapOfUser } from '../session/mapOfUser';

/** Records that were begun and are not stored, each under a key of its own, so that none costs a word. */
export function begunWork<T>(name: string, merge?: (one: T, other: T) => T) {
  const works = mapOfUser<string, T>(name, merge);
  /** They don't come back in this window. When it ends before the answer is there, the next one has them. */
  const underWay = new Set<string>();

  return {
    /** The last one last. */
    list: (): [string, T][] => [...works()].filter(([key]) => !underWay.has(key)),
    get: (key: string): T | undefined => works().get(key),

    keep(key: string, work: T | undefined): void {
      if (work !== undefined) works().set(key, work);
      else works().delete(key);
    },

    /** The work is over when it was stored, but for `rest`; whoever is signed in by then, a refused one is its owner's. */
    async send<R>(
      key: string,
      save: () => Promise<R>,
      isStored: (reply: R) => boolean,
      rest?: (work: T | undefined) => T | undefined,
    ): Promise<R> {
      const mine = works();
      underWay.add(key);
      try {
        const reply = await save();
        if (!isStored(reply)) return reply;
        const left = rest?.(mine.get(key));
        if (left === undefined) mine.delete(key);
        else mine.set(key, left);
        return reply;
      } finally {
        underWay.delete(key);
      }
    },
  };
}
