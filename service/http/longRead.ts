import { setImmediate as letOthersIn } from 'node:timers/promises';
import type { Tables } from '../store/Database';
import type { Transaction } from '../store/makeTransaction';
import { watchTables } from '../store/watchTables';

/** A read over many rows, written as a generator: at each `yield` others may be answered first. */
export type LongRead<T> = Generator<undefined, T, undefined>;

/** What is made of each row; nothing of those that aren't wanted. */
export function* collect<Row, T>(rows: Iterable<Row>, make: (row: Row) => T | undefined): LongRead<T[]> {
  const found: T[] = [];
  let count = 0;
  for (const row of rows) {
    // A row takes hardly longer than a pause that isn't used.
    if (++count % 20 === 0) yield;
    const made = make(row);
    if (made !== undefined) found.push(made);
  }
  return found;
}

const isLongRead = (answer: unknown): answer is LongRead<unknown> =>
  Object.prototype.toString.call(answer) === '[object Generator]';

/** So long others wait for a portion of a read or its answer. */
export const PORTION_MS = 10;

/** Goes on for a portion, or to the end; gives the answer once it is there. */
function goOn(read: LongRead<unknown>): { answer: unknown } | undefined {
  const end = performance.now() + PORTION_MS;
  for (;;) {
    const step = read.next();
    if (step.done) return { answer: step.value };
    if (performance.now() > end) return undefined;
  }
}

/**
 * Runs reads in portions, between which all others are answered. What a read tells is of one moment: when a table that
 * it has looked at was changed in between, it begins anew over a copy, which nobody changes. One long read follows
 * another, as side by side all of them would end late.
 */
export function makeReader(allTables: Tables, transaction: Transaction) {
  const watch = watchTables(allTables);
  let lastLong: Promise<void> = Promise.resolve();

  /** `begin` gives the answer or a long read for it, `finish` what is sent; nothing when the caller is gone. */
  return async <T>(
    begin: (tables: Tables) => unknown,
    finish: (answer: unknown) => T,
    isGone: () => boolean,
  ): Promise<T | undefined> => {
    let end: (() => void) | undefined;
    let watched = watch();
    let current: LongRead<unknown> | undefined;
    const portion = async (): Promise<{ reply: T } | undefined> => {
      if (watched.changed.length) {
        watched = watched.again();
        current = undefined;
      }
      if (!current) {
        const answer = await begin(watched.tables);
        if (!isLongRead(answer)) return { reply: finish(answer) };
        current = answer;
      }
      const ended = goOn(current);
      return ended && { reply: finish(ended.answer) };
    };
    try {
      for (;;) {
        const ended = await transaction(portion);
        if (ended) return ended.reply;
        if (!end) {
          const before = lastLong;
          lastLong = new Promise((resolve) => (end = resolve));
          await before;
        }
        await letOthersIn();
        if (isGone()) return undefined;
      }
    } finally {
      end?.();
    }
  };
}
