import type { Database } from './Database';
import type { DataFile } from './DataFile';
import type { FileStore } from './FileStore';

/** Runs a piece of work that reads and changes rows. */
export type Transaction = <T>(work: () => T | Promise<T>) => Promise<T>;

/**
 * One piece of work after another, each as a whole: what it changed is on the disk when it ends, and when it
 * fails or can't be stored nothing of it stays.
 */
export function makeTransaction(database: Database, files: FileStore, file?: DataFile): Transaction {
  let last: Promise<unknown> = Promise.resolve();
  const settleFiles = (areRowsStored: boolean) =>
    files.settle(areRowsStored).catch((failure) => console.error('A file could not be deleted:', failure));

  async function run<T>(work: () => T | Promise<T>): Promise<T> {
    try {
      const answer = await work();
      file?.store();
      database.settle();
      await settleFiles(true);
      return answer;
    } catch (failure) {
      database.undo();
      await settleFiles(false);
      throw failure;
    }
  }
  return (work) => {
    const ended = last.then(() => run(work));
    last = ended.catch(() => undefined);
    return ended;
  };
}
