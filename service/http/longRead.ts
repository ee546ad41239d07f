import { setImmediate as letOthersIn } from 'node:timers/promises';
import type { Transaction } from '../store/makeTransaction';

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
 * Runs reads in portions, between which all others are answered and may change what is read next. One long read follows
 * another, as side by side all of them would end late.
 */
export function makeReader(transaction: Transaction) {
  let lastLong: Promise<void> = Promise.resolve();

  /** `begin` gives the answer or a long read for it, `finish` what is sent; nothing when the caller is gone. */
  return async <T>(
    begin: () => unknown,
    finish: (answer: unknown) => T,
    isGone: () => boolean,
  ): Promise<T | undefined> => {
    let end: (() => void) | undefined;
    let answer: unknown;
    const portion = async (): Promise<{ reply: T } | undefined> => {
      answer ??= await begin();
      if (!isLongRead(answer)) return { reply: finish(answer) };
      const ended = goOn(answer);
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
